#pragma once

#include "engine/base/Maths.h"

/// Arithmetic that many scenes share.
namespace Utils {

using engine::Quaternion;
using engine::Vec2;
using engine::Vec3;

inline constexpr float DEFAULT_FLOAT_PRECISION = 0.001f;

bool EqualsFloat(float value, float compareValue, float precision = DEFAULT_FLOAT_PRECISION);

/// From one range into another, also beyond its ends.
float Remap(float value, float from1, float to1, float from2, float to2);

/// Who goes such a share of what is left in each sixtieth of a second goes this share in the present frame,
/// and is as quick at any frame rate.
float ShareInFrame(float share);

/// A jump from start to end that is so high in the middle.
Vec3 Parabola(Vec3 start, Vec3 end, float height, float t);
/// The same with the bulge turned about the straight line.
Vec3 Parabola(Vec3 start, Vec3 end, float height, float t, const Quaternion& rotation);

/// On the floor around a centre.
Vec3 GetPosOnCircle(Vec3 centre, float radius, float degrees);
Vec3 GetPosOnEllipse(Vec3 centre, float radiusX, float radiusY, float degrees);

/// Where the way from the middle of a rectangle to a point leaves it.
Vec2 LineIntersectionOnRect(float width, float height, Vec2 middle, Vec2 point);

/// Whether both point the same way, as far as the cosine between them tells.
bool IsSameVectorDirection(Vec2 direction, Vec2 target, float leastCosine);

/// A direction by chance between two angles.
Vec2 PointInsideArc(float fromDegrees, float toDegrees);

}  // namespace Utils
