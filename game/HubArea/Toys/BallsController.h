#pragma once

#include "engine/objects/Transform.h"

namespace HubArea::Toys {

/// A ball that a stream of air lifts and rocks.
class BallAnimator : public engine::Component {
public:
    void RiseUp();
    void FallDown();

    FIELDS(BallAnimator, engine::Component)

private:
    void OnStarted() override { startLocalPosition = GetTransform().LocalPosition(); }
    void Rock();

    engine::Vec3 startLocalPosition{0};
};

/// All balls of a stream of air.
class BallsController : public engine::Component {
public:
    void SetBallsActivated(bool isOn);

    FIELDS(BallsController, engine::Component, ballAnimators)

private:
    std::vector<engine::Ref<BallAnimator>> ballAnimators;
};

}  // namespace HubArea::Toys
