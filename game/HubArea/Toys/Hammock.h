/*
 * Ties the hammock's skeleton to the course of a sitting toy. The private overrides are hooks
 * behind the interface of the base classes, and they answer by changing the animator's tracks or
 * playing a sound.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/SittingToyBase.h"
#include "game/Sound/Data/BeachToySound.h"

namespace HubArea::Toys {

// Sit follows TransitionToSit, and HammockIdle follows TransitionToIdle. LeafIdle loops beside
// them on a track of its own.
enum class HammockAnimations {
    HammockIdle = 0,
    LeafIdle = 1,
    Jump = 2,
    Sit = 3,
    TransitionToIdle = 4,
    TransitionToSit = 5
};
ENUM_NAMES(HammockAnimations, HammockIdle, LeafIdle, Jump, Sit, TransitionToIdle, TransitionToSit)

SPINE_ANIMATOR(HammockSpineAnimator, HammockAnimationsDataHolder, HammockAnimations)

/// The pet lies in the cloth or bounces on it, and the palms that hold it bend along.
class Hammock : public SittingToyBase {
public:
    void PlayScaleUpAnimation() override;

    FIELDS(Hammock, SittingToyBase, animator, soundsPack)

private:
    engine::Wait Jump() override;
    void PlayIdle() override;
    void PlaySitPose() override;
    void OnInteractionEnded(CharControllerBase& pet) override;
    void OnInteractionInterrupted() override;
    void OnCalledByJump(const std::string& movement) override;
    void PlayJumpSound() override;

    engine::Ref<HammockSpineAnimator> animator;
    engine::AssetRef<Sound::BeachToysSoundsPackData> soundsPack;
};

}  // namespace HubArea::Toys
