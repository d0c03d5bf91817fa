/*
 * Builds the vacuum's sequences, in which its two face pictures fade while the pivot moves.
 * PlayIdleAnimation notes whether a grab has just ended, and the next idle sequence is then one of
 * the endings, taken in turn.
 */
#include "game/ClawMinigame/Claws/VacuumAnimator.h"

namespace ClawMinigame {

void VacuumAnimator::PlayIdleAnimation() {
    // Read before the base call, while the grab is still the current animation.
    hasJustEaten = CurrentAnimation() == Animation::ClawAnimationType::Grab;
    Base::PlayIdleAnimation();
}

std::optional<engine::TweenSequence> VacuumAnimator::MakeSequence(Animation::ClawAnimationType type) {
    // The flag is cleared only when an idle sequence is asked for, so one of another type in
    // between does not use up the ending.
    if (type != Animation::ClawAnimationType::Idle || !std::exchange(hasJustEaten, false)) {
        return Base::MakeSequence(type);
    }
    static size_t next = 0;
    const ClawHabit<VacuumAnimationData>& ending = endings[next++ % endings.size()];
    Face().Play(ending.face);
    return PlaySteps(type, ending.steps);
}

engine::TweenSequence VacuumAnimator::PlayTweenSequence(Animation::ClawAnimationType,
                                                        const VacuumAnimationData& step) {
    constexpr float LONGEST_BLEND = 0.02f;  // or both faces would be seen at once
    // A step of 0.5 seconds still swaps the faces in 0.02, while its other movements take the
    // whole time.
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
