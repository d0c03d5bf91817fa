/*
 * Answers a tap on the thing beside a wardrobe with a sound and a short animation, then settles
 * into an idle loop.
 */
#pragma once

#include "game/HubArea/Things/InteractableWorldObject.h"
#include "game/HubArea/Toys/WardrobeAnimators.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

/// Stands beside a wardrobe and greets whoever taps it.
class WardrobeAccessory : public InteractableWorldObject {
public:
    void OnTouchStart() override {
        InteractableWorldObject::OnTouchStart();
        Sound::PlaySound(Sound::HubSound::Tap, soundsPack);
        animator->PlayAnimationOnTrack(WardrobeAccessoryAnimations::SideOnClick, 0);
        // Queued rather than played, so that the loop waits for the click animation to finish
        // instead of replacing it at once.
        animator->QueueAnimationOnTrack(WardrobeAccessoryAnimations::SideIdle02, 0, true);
    }
    // It grows by just two percent under the finger.
    float ScaleOnTouch() const override { return 1.02f; }

    FIELDS(WardrobeAccessory, InteractableWorldObject, animator, soundsPack)

private:
    engine::Ref<WardrobeAccessoryAnimator> animator;
    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
};

}  // namespace HubArea
