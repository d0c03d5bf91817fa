/*
 * Keeps a line of points behind the object. The first point sits on the object, and each other one
 * glides towards its predecessor plus a fixed step. TakeSmoothTime picks how fast, from the way
 * covered since the last frame.
 */
#include "game/HubArea/Effects/ManualTrail.h"

#include "engine/base/Time.h"
#include "engine/objects/Transform.h"

namespace HubArea {

namespace {

constexpr float SNAP_TIME = 0.0001f;

}  // namespace

void ManualTrail::OnStarted() {
    engine::Vec3 direction{0};
    direction[static_cast<int>(localDirectionToUse)] = 1;
    // Turned into world space once, so the resting tail does not turn with the object later.
    step = GetTransform().Rotation() * direction * offset;
    prevPosition = GetTransform().Position();

    lineRenderer->points.clear();
    for (int i = 0; i < trailResolution; ++i) {
        lineRenderer->points.push_back(prevPosition + step * static_cast<float>(i));
    }
    velocities.assign(lineRenderer->points.size(), engine::Vec3(0));
}

void ManualTrail::Update() {
    constexpr float MAX_SPEED = 5000;
    // Must come before the loop, as it also moves prevPosition to the place where the first point
    // goes.
    const float smoothTime = TakeSmoothTime();
    std::vector<engine::Vec3>& points = lineRenderer->points;
    for (size_t i = 0; i < points.size(); ++i) {
        if (i == 0 || smoothTime <= SNAP_TIME) {
            points[i] = prevPosition;
            velocities[i] = {};
        } else {
            points[i] = engine::SmoothDamp(points[i], points[i - 1] + step, velocities[i], smoothTime,
                                           MAX_SPEED, engine::Time::CappedDelta());
        }
    }
}

// A tail that is left far behind jumps along, and one at rest settles in its own time.
float ManualTrail::TakeSmoothTime() {
    constexpr float LAG_TIME_UPDATE_THRESHOLD = 0.5f;
    // A jump is more than about 1.58 units in one frame, and standing still is less than about
    // 0.07.
    constexpr float JUMP = 2.5f;  // squared, as the next one
    constexpr float STILL = 0.005f;
    constexpr float SMALLEST_DYNAMIC_LAG = 0.005f;

    const engine::Vec3 way = GetTransform().Position() - prevPosition;
    const float distance = glm::dot(way, way);
    prevPosition = GetTransform().Position();
    if (dynamicLagTime <= SMALLEST_DYNAMIC_LAG) {
        return lagTime;
    }
    if (distance >= STILL) {
        restTime = 0;
        return distance > JUMP ? SNAP_TIME : lagTime;
    }
    // Checked before this frame's time is added.
    const bool hasSettled = restTime >= LAG_TIME_UPDATE_THRESHOLD;
    restTime += engine::Time::Delta();
    return hasSettled ? dynamicLagTime : lagTime;
}

}  // namespace HubArea
