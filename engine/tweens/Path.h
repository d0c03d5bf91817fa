#pragma once

#include <vector>

#include "engine/base/Enums.h"
#include "engine/base/Maths.h"
#include "engine/tweens/Tween.h"

namespace engine {

class Transform;

/// What the points of a path mean. Straight: corners. Smooth: places that it runs through in one swing.
/// Handles: threes of a place and the two handles that bend the way to it, first that of the place before,
/// then its own.
enum class PathKind { Straight, Smooth, Handles };
ENUM_NAMES(PathKind, Straight, Smooth, Handles)

/// A way through space from a start over some points, followed at an even pace.
class Path {
public:
    /// A closed one leads back to its start.
    Path(Vec3 start, const std::vector<Vec3>& points, PathKind kind, bool isClosed = false);

    /// The place after this share of its length.
    Vec3 At(float share) const;

    /// Plain points on it, its ends included, with so many steps from each place to the next.
    std::vector<Vec3> Points(int steps) const;

private:
    // The way from one place to the next, with a handle at each end.
    struct Leg {
        Vec3 from, fromHandle, toHandle, to;
        Vec3 At(float t) const;
    };

    void AddLegs(const std::vector<Vec3>& places, bool isSmooth, bool isClosed);

    std::vector<Leg> legs;
    std::vector<float> lengths;  // from the start to each measured point
};

struct PathMove {
    PathKind kind = PathKind::Smooth;
    bool isClosed = false;
    bool isLocal = false;        // the points are places in the parent
    bool isFacingAlong = false;  // seen from the side: its right side leads, and it is never upside down
    float lookAhead = 0.01f;     // how far ahead it looks then, as a share of the path
};

/// Moves a thing along a path that begins where it stands when the move begins.
Tween TweenPath(Transform& transform, std::vector<Vec3> points, float duration, PathMove move = {});

}  // namespace engine
