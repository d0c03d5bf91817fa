/*
 * Sets up the map's interface: the base first, then the bars, the camera's bounds and the button
 * that asks for the collection popup, whose data comes in by a call of its own.
 */
#include "game/Map/UIManager.h"

namespace Map {

using Shared::UIElement;

void CollectionPopup::Open() {
    PopupBase::Open();
    // The milestones are brought up to date before the elements of the grid start to scale.
    progressionContext->UpdateCollectionMilestones();
    progressionContext->ScaleOutGridElements();
}

void UIManager::Init() {
    constexpr float CAMERA_BOUND_LEFT = -15.35f;
    constexpr float CAMERA_BOUND_RIGHT = 43.5f;
    UIManagerBase::Init(0);
    Bars().Init(SoundsPack());
    cameraController.emplace(*engine::Camera::Main(), CAMERA_BOUND_LEFT, CAMERA_BOUND_RIGHT);
    Buttons().CollectionButton().Clicked.Subscribe(
        this, [this] { Popups().TryOpenPopup(UIElement::CollectionPopup); });
}

void UIManager::InitCollectionPopup(Shared::CharsProgressionDataHolder& data,
                                    engine::AssetRef<Sound::CharacterSoundsPackData> charSoundsPack) {
    Popups()
        .FindPopup<CollectionPopup>(UIElement::CollectionPopup)
        ->Context()
        .Init(data, {std::move(charSoundsPack), SoundsPack()});
}

void UIManager::UpdateResizableAssetsBasedOnAspect() {
    SceneUIManager::UpdateResizableAssetsBasedOnAspect();
    // A change of aspect may come before Init, when there are no bounds to adapt yet.
    if (cameraController) {
        cameraController->UpdateCameraBounds();
    }
}

}  // namespace Map
