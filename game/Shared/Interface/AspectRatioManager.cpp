/*
 * Fits canvases and backgrounds to the screen once on enabling, then looks again every frame and
 * acts only when the size or the safe area has changed. The first fitting records the designed
 * sizes, and later ones start from those records, so repeated changes of shape don't add up.
 * Listeners hear of the new aspect after the fitting is done.
 */
#include "game/Shared/Interface/AspectRatioManager.h"

#include "engine/app/Screen.h"

namespace Shared {

void AspectRatioManager::OnEnabled() {
    FitWhenChanged();
    watch = StartRoutine(WatchScreen());
}

engine::Routine AspectRatioManager::WatchScreen() {
    while (true) {
        co_yield engine::NextFrame;
        FitWhenChanged();
    }
}

void AspectRatioManager::FitWhenChanged() {
    if (screenSize == engine::Screen::Size() && safeArea == engine::Screen::SafeArea()) {
        return;
    }
    screenSize = engine::Screen::Size();
    safeArea = engine::Screen::SafeArea();
    UpdateResizableAssetsBasedOnAspect();
    AspectChanged.Raise(CurrentAspect());
}

void AspectRatioManager::UpdateResizableAssetsBasedOnAspect() {
    // This must come before the first fill, which overwrites the very sizes and scales that are
    // recorded here.
    if (designedImages.empty() && designedSprites.empty()) {
        RememberDesign();
    }
    for (const auto& canvas : canvases) {
        // A canvas designed for 1080 by 1920 has 0.5625; a screen of 0.75 is wider, so that canvas
        // matches the height.
        canvas->isMatchingHeight = CurrentAspect() >= canvas->referenceSize.x / canvas->referenceSize.y;
    }
    engine::Canvas::FollowCameras();
    for (size_t i = 0; i < imageBackgrounds.size(); ++i) {
        const auto& canvas = *imageBackgrounds[i]->Owner().GetInParents<engine::Canvas>();
        Utils::FillCanvas(*imageBackgrounds[i], canvas.PixelSize() / canvas.ScaleFactor(), designedImages[i]);
    }
    const engine::Camera* camera = engine::Camera::Main();
    for (size_t i = 0; camera && i < designedSprites.size(); ++i) {
        // The records hold the plain sprites first, then the flat ones: with three plain sprites,
        // index 4 is flat sprite 1.
        const bool isFlat = i >= spriteBackgrounds.size();
        const auto& sprite =
            isFlat ? flatSpriteBackgrounds[i - spriteBackgrounds.size()] : spriteBackgrounds[i];
        Utils::FillCameraWidth(*sprite, *camera, designedSprites[i], isFlat);
    }
}

void AspectRatioManager::RememberDesign() {
    for (const auto& image : imageBackgrounds) {
        designedImages.push_back(image->GetRect().Size());
    }
    for (const Sprites* list : {&spriteBackgrounds, &flatSpriteBackgrounds}) {
        for (const auto& sprite : *list) {
            designedSprites.push_back({sprite->GetTransform().LocalScale(), sprite->WorldBounds()});
        }
    }
}

}  // namespace Shared
