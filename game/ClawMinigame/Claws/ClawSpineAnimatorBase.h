#pragma once

#include <string>

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Animation/Claw/ClawAnimatorBase.h"

namespace ClawMinigame {

/// For claws that are drawn with a skeleton, or carry one. Its animations are named by members of the claw's
/// own enumeration.
template <class AnimationType, class Keyframe>
class ClawSpineAnimatorBase : public Animation::ClawAnimatorBase<Keyframe> {
public:
    FIELDS(ClawSpineAnimatorBase, Animation::ClawAnimatorBase<Keyframe>, skeleton, skeletonAnimations)

protected:
    /// When the step begins. What the skeleton plays already goes on.
    void JoinSkeletonAnimation(engine::TweenSequence& step, AnimationType type, bool isLooping) {
        step.Join(engine::Tween::Call(this, 0, [this, type, isLooping] {
            const std::string& name = skeletonAnimations.At(type);
            if (!skeleton->IsPlaying(name)) {
                skeleton->Play(name, isLooping);
            }
        }));
    }

    void OnColorOverlayUpdate(const engine::Color& color) override {
        Animation::ClawAnimatorBase<Keyframe>::OnColorOverlayUpdate(color);
        skeleton->fill = color;
    }

    engine::SkeletonRenderer& Skeleton() const { return *skeleton; }

private:
    engine::Ref<engine::SkeletonRenderer> skeleton;
    engine::OrderedMap<AnimationType, std::string> skeletonAnimations;
};

}  // namespace ClawMinigame
