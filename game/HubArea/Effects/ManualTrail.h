#pragma once

#include "engine/effects/Line.h"

namespace HubArea {

enum class LocalDirections { XAxis = 0, YAxis = 1, ZAxis = 2 };
ENUM_NAMES(LocalDirections, XAxis, YAxis, ZAxis)

/// A tail that a moving object draws behind it: each of its points follows the one before it.
class ManualTrail : public engine::Component {
public:
    FIELDS(ManualTrail, engine::Component, lineRenderer, trailResolution, offset, localDirectionToUse,
           lagTime, dynamicLagTime)

private:
    void OnStarted() override;
    void Update() override;

    float TakeSmoothTime();

    engine::Ref<engine::Line> lineRenderer;
    int trailResolution = 10;               // how many points it has
    float offset = 0;                       // from one point to the next, at rest
    LocalDirections localDirectionToUse{};  // the way that it points at rest
    float lagTime = 0.1f;                   // the time in which a point catches up
    float dynamicLagTime = 0;               // the same while the object stands still; 0 for no difference

    std::vector<engine::Vec3> velocities;
    engine::Vec3 step{0};
    engine::Vec3 prevPosition{0};
    float restTime = 0;  // how long the object has been standing still
};

}  // namespace HubArea
