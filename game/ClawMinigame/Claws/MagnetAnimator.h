#pragma once

#include "game/ClawMinigame/Claws/ClawSpineAnimatorBase.h"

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

/// Moves the magnet, the waves of its force and the baby that rides on it.
class MagnetAnimator : public ClawSpineAnimatorBase<BlobAnimationType, MagnetAnimationData> {
    using Base = ClawSpineAnimatorBase<BlobAnimationType, MagnetAnimationData>;

public:
    FIELDS(MagnetAnimator, Base, magnetFX)

private:
    engine::TweenSequence PlayTweenSequence(Animation::ClawAnimationType type,
                                            const MagnetAnimationData& step) override;

    engine::Ref<engine::Transform> magnetFX;
};

}  // namespace ClawMinigame
