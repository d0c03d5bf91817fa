#pragma once

#include "engine/colliders/Collider.h"

namespace engine {

/// A box that is turned and scaled with its object.
class BoxCollider : public Collider {
public:
    Vec3 centre{0};
    Vec3 size{1};

    Bounds WorldBounds() const override;
    std::optional<float> Meet(const Camera::Ray& ray) const override;
    Vec3 NearestPoint(Vec3 point) const override;

    FIELDS(BoxCollider, Collider, centre, size)
};

}  // namespace engine
