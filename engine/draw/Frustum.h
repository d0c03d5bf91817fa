#pragma once

#include <array>

#include "engine/draw/Renderer.h"

namespace engine {

/// The part of the world that a camera sees.
class Frustum {
public:
    explicit Frustum(const Camera& camera);

    /// Whether any of the box may be seen. Boxes near a corner may count as seen although they just miss it.
    bool Touches(const Bounds& box) const;

    /// How far along the view axis it lies.
    float DepthOf(Vec3 point) const { return glm::dot(direction, point - eye); }

private:
    std::array<Vec4, 6> planes;  // each looks inwards
    Vec3 eye;
    Vec3 direction;
};

}  // namespace engine
