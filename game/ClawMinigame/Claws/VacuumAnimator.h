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

/// Moves the vacuum and its calm faces, two pictures. Where it takes an effort, its skeleton has the face. A
/// grab ends with one joke more.
class VacuumAnimator
    : public WithHabits<Animation::ClawAnimatorBase<VacuumAnimationData>, VacuumAnimationData> {
    using Base = WithHabits<Animation::ClawAnimatorBase<VacuumAnimationData>, VacuumAnimationData>;

public:
    void PlayIdleAnimation() override;

    FIELDS(VacuumAnimator, Base, emotesParent, smileEmoteRenderer, happyEmoteRenderer, endings)

private:
    std::optional<engine::TweenSequence> MakeSequence(Animation::ClawAnimationType type) override;
    engine::TweenSequence PlayTweenSequence(Animation::ClawAnimationType type,
                                            const VacuumAnimationData& step) override;

    engine::Ref<engine::Transform> emotesParent;
    engine::Ref<engine::SpriteRenderer> smileEmoteRenderer;
    engine::Ref<engine::SpriteRenderer> happyEmoteRenderer;
    std::vector<ClawHabit<VacuumAnimationData>> endings;

    bool hasJustEaten = false;
};

}  // namespace ClawMinigame
