/*
 * Free functions without state of their own for easing, jumps, points on shapes and comparing
 * directions. Angles are given in degrees and turned into radians inside; points on the circle and
 * ellipse lie in the plane of x and z.
 */
#include "game/Utils/MathHelper.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"

namespace Utils {

namespace {

// Zero at x = 0 and x = 1, and the full height at 0.5, where x * (1 - x) is a quarter.
float ParabolaHeight(float x, float height) {
    return 4 * height * x * (1 - x);
}

Vec2 Normalised(Vec2 direction) {
    constexpr float SHORTEST = 0.00001f;
    const float length = glm::length(direction);
    // A vector with almost no length becomes zero, so its dot product with any direction is 0.
    return length > SHORTEST ? direction / length : Vec2(0);
}

}  // namespace

bool EqualsFloat(float value, float compareValue, float precision) {
    return std::abs(value - compareValue) < precision;
}

// 5 in the range 0 to 10 becomes 150 in the range 100 to 200. from1 and to1 must differ.
float Remap(float value, float from1, float to1, float from2, float to2) {
    return (value - from1) / (to1 - from1) * (to2 - from2) + from2;
}

float ShareInFrame(float share) {
    // What is left shrinks by the factor 1 - share in each step, so the exponent is the number of
    // steps in this frame: a share of 0.5 over two steps gives 0.75.
    return 1 - std::pow(1 - engine::Clamp01(share), engine::Time::Delta() / engine::Time::STEP);
}

Vec3 Parabola(Vec3 start, Vec3 end, float height, float t) {
    return engine::Lerp(start, end, engine::Clamp01(t)) + Vec3(0, ParabolaHeight(t, height), 0);
}

Vec3 Parabola(Vec3 start, Vec3 end, float height, float t, const Quaternion& rotation) {
    return engine::Lerp(start, end, engine::Clamp01(t)) + rotation * Vec3(0, ParabolaHeight(t, height), 0);
}

Vec3 GetPosOnCircle(Vec3 centre, float radius, float degrees) {
    const float angle = glm::radians(degrees);
    return centre + Vec3(std::cos(angle), 0, std::sin(angle)) * radius;
}

Vec3 GetPosOnEllipse(Vec3 centre, float radiusX, float radiusY, float degrees) {
    const float angle = glm::radians(degrees);
    const float slope = std::tan(angle);
    // Solves the ellipse's equation for z = slope * x. With radii 2 and 1 at 45 degrees, x and z
    // are both about 0.89. The root has no sign, so the side is chosen afterwards.
    const float x = radiusX * radiusY / std::sqrt(radiusY * radiusY + radiusX * radiusX * slope * slope);
    const bool isOnRight = std::abs(angle) < glm::half_pi<float>();
    return centre + Vec3(1, 0, slope) * (isOnRight ? x : -x);
}

Vec2 LineIntersectionOnRect(float width, float height, Vec2 middle, Vec2 point) {
    const Vec2 way = point - middle;
    const Vec2 half(width / 2, height / 2);
    // Without a direction the slope would be 0 / 0.
    if (way == Vec2(0)) {
        return middle;
    }
    const Vec2 side(way.x >= 0 ? 1 : -1, way.y >= 0 ? 1 : -1);
    const float slope = std::abs(way.y / way.x);
    // A way steeper than the diagonal leaves through the top or bottom, else through a side. For 4
    // by 2 and a way of (1, 1) that is (1, 1) from the middle. A vertical way has an infinite
    // slope, which makes the x part 0.
    return middle +
           side * (slope > half.y / half.x ? Vec2(half.y / slope, half.y) : Vec2(half.x, half.x * slope));
}

bool IsSameVectorDirection(Vec2 direction, Vec2 target, float leastCosine) {
    return glm::dot(Normalised(direction), Normalised(target)) > leastCosine;
}

Vec2 PointInsideArc(float fromDegrees, float toDegrees) {
    const float angle = glm::radians(engine::Random::Between(fromDegrees, toDegrees));
    return {std::cos(angle), std::sin(angle)};
}

}  // namespace Utils
