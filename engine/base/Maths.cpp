/*
 * Converts between angles and quaternions and moves values smoothly towards a target. Both forms
 * of SmoothDamp limit the distance, let SpringStep shrink it and update the caller's velocity,
 * then stop at the target if the step went past it. ToEuler undoes the turning order of FromEuler,
 * so the two must change together.
 */
#include "engine/base/Maths.h"

#include <glm/gtc/quaternion.hpp>

namespace engine {

namespace {

// The spring's way over one step, as a polynomial that stays stable for long frames.
template <class T>
T SpringStep(T offset, T& velocity, float smoothTime, float deltaTime) {
    // The lower bound prevents a division by zero. With omega 4 and a step of 0.25, x is 1 and
    // decay 1 / 2.715, close to e^-1.
    const float omega = 2 / std::max(smoothTime, 0.0001f);
    const float x = omega * deltaTime;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const T change = (velocity + omega * offset) * deltaTime;
    velocity = (velocity - omega * change) * decay;
    return (offset + change) * decay;
}

float To360(float degrees) {
    // fmod keeps the sign: -450 leaves -90, which becomes 270.
    const float turned = std::fmod(degrees, 360.0f);
    return turned < 0 ? turned + 360 : turned;
}

}  // namespace

Quaternion FromEuler(Vec3 degrees) {
    const Vec3 angles = glm::radians(degrees);
    return glm::angleAxis(angles.y, Vec3(0, 1, 0)) * glm::angleAxis(angles.x, Vec3(1, 0, 0)) *
           glm::angleAxis(angles.z, Vec3(0, 0, 1));
}

Vec3 ToEuler(const Quaternion& rotation) {
    const glm::mat3 m = glm::mat3_cast(rotation);
    // Rounding can push the sine slightly past 1, where asin would give NaN.
    const float sinX = std::clamp(-m[2][1], -1.0f, 1.0f);
    Vec3 angles(std::asin(sinX), 0, 0);
    if (std::abs(sinX) < 0.9999f) {
        angles.y = std::atan2(m[2][0], m[2][2]);
        angles.z = std::atan2(m[0][1], m[1][1]);
    } else {
        // With x near 90 or -90 degrees, y and z turn about the same axis. z stays 0 and y takes
        // the whole turn: (90, 50, 20) comes back as (90, 30, 0).
        angles.y = std::atan2(-m[0][2], m[0][0]);
    }
    angles = glm::degrees(angles);
    return {To360(angles.x), To360(angles.y), To360(angles.z)};
}

float AngleBetween(float from, float to) {
    // From 350 to 10 the difference -340 becomes 20; from 10 to 350 it is 340, so -20.
    const float difference = To360(to - from);
    return difference > 180 ? difference - 360 : difference;
}

float SmoothDamp(float current, float target, float& velocity, float smoothTime, float maxSpeed,
                 float deltaTime) {
    if (deltaTime <= 0) {
        return current;
    }
    // A farther target pulls only as if it were this near: at speed 10 and time 0.5, no more than
    // 5 away.
    const float limit = maxSpeed * smoothTime;
    const float offset = std::clamp(current - target, -limit, limit);
    const float reached = current - offset + SpringStep(offset, velocity, smoothTime, deltaTime);
    if ((target - current > 0) == (reached > target)) {
        velocity = 0;
        return target;
    }
    return reached;
}

Vec3 SmoothDamp(Vec3 current, Vec3 target, Vec3& velocity, float smoothTime, float maxSpeed,
                float deltaTime) {
    if (deltaTime <= 0) {
        return current;
    }
    Vec3 offset = current - target;
    const float limit = maxSpeed * smoothTime;
    if (const float length = glm::length(offset); length > limit) {
        offset *= limit / length;
    }
    const Vec3 reached = current - offset + SpringStep(offset, velocity, smoothTime, deltaTime);
    // A positive product means that the step went beyond the target, seen along the way to it.
    if (glm::dot(target - current, reached - target) > 0) {
        velocity = Vec3(0);
        return target;
    }
    return reached;
}

}  // namespace engine
