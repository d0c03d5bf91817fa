#pragma once

#include "game/HubArea/Things/InteractableWorldObject.h"
#include "game/HubArea/Toys/WardrobeAnimators.h"

namespace HubArea {

/// Stands beside a wardrobe and greets whoever taps it.
class WardrobeAccessory : public InteractableWorldObject {
public:
    void OnTouchStart() override {
        InteractableWorldObject::OnTouchStart();
        animator->PlayAnimationOnTrack(WardrobeAccessoryAnimations::SideOnClick, 0);
        animator->QueueAnimationOnTrack(WardrobeAccessoryAnimations::SideIdle02, 0, true);
    }
    float ScaleOnTouch() const override { return 1.02f; }

    FIELDS(WardrobeAccessory, InteractableWorldObject, animator)

private:
    engine::Ref<WardrobeAccessoryAnimator> animator;
};

}  // namespace HubArea
