#pragma once

#include <algorithm>
#include <cmath>
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/ext/quaternion_float.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/constants.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

namespace engine {

/// World axes: x to the right, y up, z into the depth (left-handed). Angles are degrees everywhere but inside
/// functions of the maths library.
using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quaternion = glm::quat;
using Matrix = glm::mat4;

inline constexpr Quaternion NO_ROTATION{1, 0, 0, 0};

/// Colour with its opacity, each from 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    friend bool operator==(const Color&, const Color&) = default;
    friend Color operator*(const Color& x, const Color& y) {
        return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a};
    }
};

inline constexpr Color WHITE{};
inline constexpr Color CLEAR{1, 1, 1, 0};

/// A rectangle by its lower left corner and size.
struct Rect {
    Vec2 position{0};
    Vec2 size{0};

    Vec2 Centre() const { return position + size * 0.5f; }
    Vec2 Max() const { return position + size; }
    bool Contains(Vec2 point) const {
        return point.x >= position.x && point.y >= position.y && point.x < Max().x && point.y < Max().y;
    }
    friend bool operator==(const Rect&, const Rect&) = default;
};

template <class T>
T Lerp(const T& from, const T& to, float t) {
    return from + (to - from) * t;
}

inline Color Lerp(const Color& from, const Color& to, float t) {
    return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}

inline float Clamp01(float value) {
    return std::clamp(value, 0.0f, 1.0f);
}

/// Turns about z first, then x, then y.
Quaternion FromEuler(Vec3 degrees);

/// The angles that FromEuler takes, each from 0 up to 360.
Vec3 ToEuler(const Quaternion& rotation);

/// The shortest way from one angle to another, from -180 to 180.
float AngleBetween(float from, float to);

/// Moves towards a target like a critically damped spring, without overshooting it. The velocity is kept by
/// the caller between calls.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float maxSpeed,
                 float deltaTime);
Vec3 SmoothDamp(Vec3 current, Vec3 target, Vec3& velocity, float smoothTime, float maxSpeed, float deltaTime);

}  // namespace engine
