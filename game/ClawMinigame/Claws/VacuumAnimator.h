#pragma once

#include "game/ClawMinigame/Claws/WithHabits.h"

namespace ClawMinigame {

struct VacuumAnimationData : Animation::ClawAnimationDataBase {
    float smileEmoteAlpha = 0;
    float happyEmoteAlpha = 0;
    engine::Vec3 emoteScale{1};

    FIELDS(VacuumAnimationData, Animation::ClawAnimationDataBase, smileEmoteAlpha, happyEmoteAlpha,
           emoteScale)
};

/// Moves the vacuum and its calm faces, two pictures. Where it takes an effort, its skeleton has the face.
class VacuumAnimator
    : public WithHabits<Animation::ClawAnimatorBase<VacuumAnimationData>, VacuumAnimationData> {
    using Base = WithHabits<Animation::ClawAnimatorBase<VacuumAnimationData>, VacuumAnimationData>;

public:
    FIELDS(VacuumAnimator, Base, emotesParent, smileEmoteRenderer, happyEmoteRenderer)

private:
    engine::TweenSequence PlayTweenSequence(Animation::ClawAnimationType type,
                                            const VacuumAnimationData& step) override;

    engine::Ref<engine::Transform> emotesParent;
    engine::Ref<engine::SpriteRenderer> smileEmoteRenderer;
    engine::Ref<engine::SpriteRenderer> happyEmoteRenderer;
};

}  // namespace ClawMinigame
