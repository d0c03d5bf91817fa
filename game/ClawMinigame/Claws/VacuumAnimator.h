#pragma once

#include "game/Animation/Claw/ClawAnimatorBase.h"

namespace ClawMinigame {

struct VacuumAnimationData : Animation::ClawAnimationDataBase {
    float smileEmoteAlpha = 0;
    float happyEmoteAlpha = 0;
    engine::Vec3 emoteScale{1};

    FIELDS(VacuumAnimationData, Animation::ClawAnimationDataBase, smileEmoteAlpha, happyEmoteAlpha,
           emoteScale)
};

/// Moves the vacuum and its face, which is one of two pictures or a blend of them.
class VacuumAnimator : public Animation::ClawAnimatorBase<VacuumAnimationData> {
public:
    FIELDS(VacuumAnimator, Animation::ClawAnimatorBase<VacuumAnimationData>, emotesParent, smileEmoteRenderer,
           happyEmoteRenderer)

private:
    engine::TweenSequence PlayTweenSequence(Animation::ClawAnimationType type,
                                            const VacuumAnimationData& step) override;

    engine::Ref<engine::Transform> emotesParent;
    engine::Ref<engine::SpriteRenderer> smileEmoteRenderer;
    engine::Ref<engine::SpriteRenderer> happyEmoteRenderer;
};

}  // namespace ClawMinigame
