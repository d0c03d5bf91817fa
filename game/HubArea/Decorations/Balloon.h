#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Decorations/PlayfulDecoration.h"

namespace HubArea::Decorations {

/// Drifts about its place. After a pop a new balloon floats down from above.
class BalloonAnimator : public DecorationAnimatorBase {
public:
    void PlayIdleAnimation() override;
    void PlayClickAnimation() override;

    FIELDS(BalloonAnimator, DecorationAnimatorBase, shakeStrength, durationRange)

private:
    void Drift(engine::Vec3 aim);

    float shakeStrength = 0;        // how far it drifts
    engine::Vec2 durationRange{0};  // seconds until it turns round

    engine::Tween shakeTween;
    float duration = 0;
    float timer = 0;
};

/// Several balloons that can't be popped.
class BalloonsAnimator : public DecorationAnimatorBase {
public:
    void PlayIdleAnimation() override;

    FIELDS(BalloonsAnimator, DecorationAnimatorBase, balloons)

private:
    std::vector<engine::Ref<BalloonAnimator>> balloons;
};

/// A balloon among the hub's decorations. Pops when it is tapped, and the next one has a way of its own to
/// come down, often with somebody.
class Balloon : public PlayfulDecoration {
public:
    FIELDS(Balloon, PlayfulDecoration, passenger)

private:
    void PlayTapEffect() override;

    engine::Ref<engine::SkeletonRenderer> passenger;  // the balloon follows one of its bones
};

}  // namespace HubArea::Decorations
