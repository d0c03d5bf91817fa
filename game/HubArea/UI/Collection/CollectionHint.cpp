/*
 * Lets the bubble grow at a given place, stay for a while and shrink again. Show passes on to Hide
 * when the growth is complete, and Hide switches the object off at the end.
 */
#include "game/HubArea/UI/Collection/CollectionHint.h"

#include "game/Shared/Interface/PetPictures.h"

namespace HubArea {

void CollectionHint::Show(engine::Vec3 position, Enums::PombitType kind) {
    constexpr float TIME = 0.45f;
    constexpr float DISPLAY_TIME = 2;
    GetTransform().SetPosition(position);
    Owner().SetActive(true);
    for (const auto& pombit : pombitGraphics) {
        Shared::DressPet(*pombit, kind, {});
        Shared::PlayIdle(*pombit);
    }
    // Also drops a Hide that is still waiting or shrinking, which would otherwise switch the new
    // bubble off.
    GetTransform().KillTweens();
    GetTransform().SetScale(0);
    GetTransform().TweenScale(1, TIME).SetEase(engine::Ease::OutBack).OnComplete(this, [this] {
        Hide(DISPLAY_TIME);
    });
}

void CollectionHint::Hide(float delay) {
    constexpr float TIME = 0.225f;
    if (!Owner().IsSwitchedOn()) {
        return;
    }
    GetTransform().KillTweens();
    GetTransform().TweenScale(0, TIME).SetDelay(delay).SetEase(engine::Ease::InBack).OnComplete(this, [this] {
        Owner().SetActive(false);
    });
}

}  // namespace HubArea
