#pragma once

#include "game/HubArea/Decorations/DecorationAnimatorBase.h"

namespace HubArea::Decorations {

/// A ball that hops by itself every now and then.
class BallAnimator : public DecorationAnimatorBase {
public:
    void PlayIdleAnimation() override;

    FIELDS(BallAnimator, DecorationAnimatorBase, ball, shadow)

private:
    void OnDisabled() override;

    void Squash();

    engine::Ref<engine::Transform> ball;
    engine::Ref<engine::Transform> shadow;
};

}  // namespace HubArea::Decorations
