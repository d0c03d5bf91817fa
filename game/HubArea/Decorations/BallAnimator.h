#pragma once

#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Decorations/DecorationAnimatorBase.h"

namespace HubArea::Decorations {

/// A ball that hops by itself every now and then. When it is tapped it has more to show.
class BallAnimator : public DecorationAnimatorBase {
public:
    void PlayIdleAnimation() override;
    void PlayClickAnimation() override;

    /// In a high arc to any place in the world. It stays there until it flies on or is told to idle.
    void FlyTo(engine::Vec3 place, float duration);
    /// After the last flight.
    void Land() { Squash(); }

    FIELDS(BallAnimator, DecorationAnimatorBase, ball, shadow, player, shadowsWay)

private:
    void OnDisabled() override;

    void Squash();

    engine::Ref<engine::Transform> ball;
    engine::Ref<engine::Transform> shadow;
    engine::Ref<engine::SkeletonRenderer> player;  // the ball, when it is tapped
    engine::Ref<engine::BoneFollower> shadowsWay;  // along with it, on the floor
};

}  // namespace HubArea::Decorations
