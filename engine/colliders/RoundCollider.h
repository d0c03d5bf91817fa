#pragma once

#include "engine/base/Enums.h"
#include "engine/colliders/Collider.h"
#include "engine/objects/Transform.h"

namespace engine {

/// Everything that is no further than the radius from a line, or from a point when the line has no length.
/// It stays round however its object is scaled, and grows with the largest side.
class RoundCollider : public Collider {
public:
    Vec3 centre{0};
    Ref<Transform> middle;  // in place of the centre
    float radius = 0.5f;

    Bounds WorldBounds() const override;
    std::optional<float> Meet(const Camera::Ray& ray) const override;
    Vec3 NearestPoint(Vec3 point) const override;

    FIELDS(RoundCollider, Collider, centre, radius)

private:
    struct Body {
        Vec3 from;
        Vec3 to;
        float radius;
    };
    Body InWorld() const;

    /// From the centre to the end of the line, seen from the object.
    virtual Vec3 HalfLine() const = 0;
};

class SphereCollider : public RoundCollider {
public:
    FIELDS(SphereCollider, RoundCollider)

private:
    Vec3 HalfLine() const override { return Vec3(0); }
};

enum class Axis { X, Y, Z };
ENUM_NAMES(Axis, X, Y, Z)

class CapsuleCollider : public RoundCollider {
public:
    float height = 2;  // from one round end to the other
    Axis direction = Axis::Y;

    FIELDS(CapsuleCollider, RoundCollider, height, direction)

private:
    Vec3 HalfLine() const override;
};

}  // namespace engine
