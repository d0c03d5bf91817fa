/*
 * Runs the scenery behind the machine: it copies the loadable objects and passes updates on to
 * them, measures the room between the walls, and fades a coloured cover in and out. Updates before
 * Init do nothing.
 */
#include "game/ClawMinigame/Background/BackgroundManager.h"

namespace ClawMinigame {

void BackgroundManager::Init(const engine::Template& objects, engine::Transform& camera) {
    fadeRenderer->color = fadeOutColor;
    loadableObjects = objects.Copy<LoadableBackgroundObjects>(&Owner());
    loadableObjects->Init(camera);
}

void BackgroundManager::UpdateManually() {
    if (loadableObjects) {
        loadableObjects->UpdateManually();
    }
}

engine::Rect BackgroundManager::Inside() const {
    const auto placeOf = [](const engine::BoxShape& wall) {
        return engine::Vec2(wall.GetTransform().Position());
    };
    // Half a wall's size leads from its centre to its inner face: a left wall at -5 with a width
    // of 2 gives -4.
    const engine::Vec2 corner{placeOf(*leftCollider).x + leftCollider->size.x / 2,
                              placeOf(*groundCollider).y + groundCollider->size.y / 2};
    const engine::Vec2 other{placeOf(*rightCollider).x - rightCollider->size.x / 2,
                             placeOf(*ceilingCollider).y - ceilingCollider->size.y / 2};
    return {corner, other - corner};
}

void BackgroundManager::ToggleFade(bool isShown, FadeColor color) {
    constexpr float FADE_DURATION = 0.5f;
    // A fade still running would go on writing the colour, so it ends first; the new one then
    // starts from its full opposite colour.
    fadeRenderer->KillTweens();
    fadeRenderer->color = isShown ? fadeOutColor : ColorOf(color);
    fadeRenderer->TweenColor(isShown ? ColorOf(color) : fadeOutColor, FADE_DURATION);
}

const engine::Color& BackgroundManager::ColorOf(FadeColor color) const {
    switch (color) {
        case FadeColor::Purple:
            return fadeInPurple;
        case FadeColor::Blue:
            return fadeInBlue;
        case FadeColor::White:
            break;
    }
    return fadeInWhite;
}

}  // namespace ClawMinigame
