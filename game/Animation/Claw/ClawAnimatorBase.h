#pragma once

#include "engine/base/OrderedMap.h"
#include "game/Animation/Claw/ClawAnimator.h"

namespace Animation {

/// Moves a claw through the steps that its designer wrote down for each animation. Each sort of claw derives
/// an animator with steps of its own.
template <class Keyframe>
class ClawAnimatorBase : public ClawAnimator {
public:
    FIELDS(ClawAnimatorBase, ClawAnimator, animationData)

protected:
    /// Moves everything that belongs to the claw through one step. All steps are made when their animation
    /// begins.
    virtual engine::TweenSequence PlayTweenSequence(ClawAnimationType type, const Keyframe& step) = 0;

    engine::TweenSequence PlaySteps(ClawAnimationType type, const std::vector<Keyframe>& steps) {
        engine::TweenSequence sequence = engine::TweenSequence::Make(this);
        for (const Keyframe& step : steps) {
            sequence.Append(PlayTweenSequence(type, step));
        }
        return sequence;
    }

    std::optional<engine::TweenSequence> MakeSequence(ClawAnimationType type) override {
        const std::vector<Keyframe>* steps = animationData.Find(type);
        return steps ? std::optional(PlaySteps(type, *steps)) : std::nullopt;
    }

private:
    engine::OrderedMap<ClawAnimationType, std::vector<Keyframe>> animationData;
};

}  // namespace Animation
