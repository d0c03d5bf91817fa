#pragma once

#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Decorations/PlayfulDecoration.h"
#include "game/Sound/Data/HubSound.h"

namespace HubArea::Decorations {

/// A ball that hops by itself every now and then. When it is tapped it has more to show.
class BallAnimator : public DecorationAnimatorBase {
public:
    void PlayIdleAnimation() override;
    void PlayClickAnimation() override;

    FIELDS(BallAnimator, DecorationAnimatorBase, ball, shadow, player, shadowsWay)

private:
    void OnDisabled() override;

    void Squash();

    engine::Ref<engine::Transform> ball;
    engine::Ref<engine::Transform> shadow;
    engine::Ref<engine::SkeletonRenderer> player;  // the ball, when it is tapped
    engine::Ref<engine::BoneFollower> shadowsWay;  // along with it, on the floor
};

/// The ball among the hub's decorations.
class Ball : public PlayfulDecoration {
public:
    FIELDS(Ball, PlayfulDecoration, soundsPack)

private:
    void PlayTapEffect() override;

    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
};

}  // namespace HubArea::Decorations
