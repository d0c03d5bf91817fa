#pragma once

#include "game/ClawMinigame/Claws/ClawSpineAnimatorBase.h"
#include "game/ClawMinigame/Claws/WithHabits.h"

namespace ClawMinigame {

/// What the baby on the magnet can do.
enum class BlobAnimationType { Idle, Jump, InAir };
ENUM_NAMES(BlobAnimationType, Idle, Jump, InAir)

struct MagnetAnimationData : Animation::ClawAnimationDataBase {
    engine::Vec3 magnetFXScale{0};
    BlobAnimationType blobAnimation{};
    bool loopBlobAnimation = false;

    FIELDS(MagnetAnimationData, Animation::ClawAnimationDataBase, magnetFXScale, blobAnimation,
           loopBlobAnimation)
};

/// Moves the magnet, the waves of its force and the baby that rides on it. In a habit the baby plays along:
/// its movement has the same name, after the word Magnet.
class MagnetAnimator
    : public WithHabits<ClawSpineAnimatorBase<BlobAnimationType, MagnetAnimationData>, MagnetAnimationData> {
    using Base =
        WithHabits<ClawSpineAnimatorBase<BlobAnimationType, MagnetAnimationData>, MagnetAnimationData>;

public:
    FIELDS(MagnetAnimator, Base, magnetFX)

private:
    engine::TweenSequence PlayTweenSequence(Animation::ClawAnimationType type,
                                            const MagnetAnimationData& step) override;
    std::optional<engine::TweenSequence> MakeSequence(Animation::ClawAnimationType type) override;
    void PlayHabit(const std::string& name) override;

    engine::Ref<engine::Transform> magnetFX;
};

}  // namespace ClawMinigame
