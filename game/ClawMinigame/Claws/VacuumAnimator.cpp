#include "game/ClawMinigame/Claws/VacuumAnimator.h"

namespace ClawMinigame {

engine::TweenSequence VacuumAnimator::PlayTweenSequence(Animation::ClawAnimationType,
                                                        const VacuumAnimationData& step) {
    engine::TweenSequence sequence = engine::TweenSequence::Make(this);
    Join(sequence, smileEmoteRenderer->TweenAlpha(step.smileEmoteAlpha, step.time));
    Join(sequence, happyEmoteRenderer->TweenAlpha(step.happyEmoteAlpha, step.time));
    Join(sequence, emotesParent->TweenScale(step.emoteScale, step.time));
    JoinTurn(sequence, *pivot, step.rotation, step.time);
    Join(sequence, pivot->TweenPosition(1, step.height, step.time));
    Join(sequence, pivot->TweenScale(step.scale, step.time));
    sequence.SetEase(step.easeType);
    return sequence;
}

}  // namespace ClawMinigame
