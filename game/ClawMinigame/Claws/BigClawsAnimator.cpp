/*
 * Pairs each skeleton animation of the big claws with a move of their pivot to a height, and has
 * them let go before they idle.
 */
#include "game/ClawMinigame/Claws/BigClawsAnimator.h"

namespace ClawMinigame {

using Animation::ClawAnimationType;

void BigClawsAnimator::PlayIdleAnimation() {
    if (CurrentAnimation() == ClawAnimationType::Grab) {
        // The callback calls the base directly, so the idle animation follows the release and
        // cannot start another one.
        PlayReleaseAnimation({this, [this] { Base::PlayIdleAnimation(); }});
    } else {
        Base::PlayIdleAnimation();
    }
}

engine::TweenSequence BigClawsAnimator::PlayTweenSequence(ClawAnimationType,
                                                          const BigClawsAnimationData& step) {
    constexpr float GRAB_ANIM_HEIGHT_OFFSET = -3.5f;
    constexpr float MIN_CLAW_HEIGHT = -5.7f;
    engine::TweenSequence sequence = engine::TweenSequence::Make(this);
    JoinSkeletonAnimation(sequence, step.clawsAnimation, step.loopClawsAnimations);
    // Only a step with overrideHeight asks for the grab height; the others use the fixed height
    // from their data.
    const float height =
        step.overrideHeight ? TakeGrabHeight(GRAB_ANIM_HEIGHT_OFFSET, MIN_CLAW_HEIGHT) : step.height;
    Join(sequence, pivot->TweenPosition(1, height, step.time));
    sequence.SetEase(step.easeType);
    return sequence;
}

}  // namespace ClawMinigame
