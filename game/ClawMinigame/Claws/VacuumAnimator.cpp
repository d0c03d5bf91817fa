#include "game/ClawMinigame/Claws/VacuumAnimator.h"

namespace ClawMinigame {

engine::TweenSequence VacuumAnimator::PlayTweenSequence(Animation::ClawAnimationType,
                                                        const VacuumAnimationData& step) {
    constexpr float LONGEST_BLEND = 0.02f;  // or both faces would be seen at once
    const float blendTime = std::min(step.time, LONGEST_BLEND);
    engine::TweenSequence sequence = engine::TweenSequence::Make(this);
    Join(sequence, smileEmoteRenderer->TweenAlpha(step.smileEmoteAlpha, blendTime));
    Join(sequence, happyEmoteRenderer->TweenAlpha(step.happyEmoteAlpha, blendTime));
    Join(sequence, emotesParent->TweenScale(step.emoteScale, step.time));
    JoinTurn(sequence, *pivot, step.rotation, step.time);
    Join(sequence, pivot->TweenPosition(1, step.height, step.time));
    Join(sequence, pivot->TweenScale(step.scale, step.time));
    sequence.SetEase(step.easeType);
    return sequence;
}

}  // namespace ClawMinigame
