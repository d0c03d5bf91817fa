/*
 * Declares the interface of the map scene: a button, the popup it opens, and the manager that
 * joins them and owns the camera controller. Init has to run before the camera is used. The
 * collection gets its data through the manager, which passes it on to the context inside the
 * popup.
 */
#pragma once

#include "game/Map/CameraController.h"
#include "game/Shared/Interface/Collection/FullProgressionContext.h"
#include "game/Shared/Interface/UIManagerBase.h"

namespace Map {

/// The button that opens the collection.
class ButtonsManager : public Shared::ButtonsManagerBase {
public:
    // Switches the whole object that holds the button, not just the button component.
    void ShowButtons() override { collectionButton->Owner().SetActive(true); }
    void HideButtons() override { collectionButton->Owner().SetActive(false); }
    Shared::BaseUIButton& CollectionButton() const { return *collectionButton; }

    FIELDS(ButtonsManager, Shared::ButtonsManagerBase, collectionButton)

private:
    engine::Ref<Shared::BaseUIButton> collectionButton;
};

/// The pets of all areas.
class CollectionPopup : public Shared::PopupBase {
public:
    // Used without a check by Open as well, so the reference has to be set before the popup is
    // filled or opened.
    Shared::FullProgressionContext& Context() const { return *progressionContext; }
    void Open() override;

    FIELDS(CollectionPopup, Shared::PopupBase, progressionContext)

private:
    engine::Ref<Shared::FullProgressionContext> progressionContext;
};

/// The interface of the world map.
class UIManager
    : public Shared::SceneUIManager<Shared::PopupsManagerBase, ButtonsManager, Shared::BarsManagerBase> {
public:
    void Init();
    /// The data must outlive the scene.
    void InitCollectionPopup(Shared::CharsProgressionDataHolder& data,
                             engine::AssetRef<Sound::CharacterSoundsPackData> charSoundsPack);

    // Valid only after Init; before that the optional is empty and must not be dereferenced.
    CameraController& Camera() { return *cameraController; }
    const engine::AssetRef<Sound::UISoundsPackData>& UISoundsPack() const { return SoundsPack(); }

    FIELDS(UIManager, SceneUIManager)

protected:
    void UpdateResizableAssetsBasedOnAspect() override;
    // The reward of an ad popup changes nothing here.
    void HandleAdPopupReward(Shared::UIElement, bool) override {}

private:
    std::optional<CameraController> cameraController;  // from Init on
};

}  // namespace Map
