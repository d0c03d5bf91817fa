#include "game/ClawMinigame/Claws/MagnetAnimator.h"

namespace ClawMinigame {

engine::TweenSequence MagnetAnimator::PlayTweenSequence(Animation::ClawAnimationType,
                                                        const MagnetAnimationData& step) {
    engine::TweenSequence sequence = engine::TweenSequence::Make(this);
    JoinSkeletonAnimation(sequence, step.blobAnimation, step.loopBlobAnimation);
    JoinTurn(sequence, *pivot, step.rotation, step.time);
    Join(sequence, pivot->TweenPosition(1, step.height, step.time));
    Join(sequence, pivot->TweenScale(step.scale, step.time));
    Join(sequence, magnetFX->TweenScale(step.magnetFXScale, step.time));
    sequence.SetEase(step.easeType);
    return sequence;
}

}  // namespace ClawMinigame
