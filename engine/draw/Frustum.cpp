/*
 * Derives six planes from the rows of the camera's matrix and rejects a box once it lies wholly
 * outside one.
 */
#include "engine/draw/Frustum.h"

#include "engine/draw/Camera.h"
#include "engine/objects/Transform.h"

namespace engine {

Frustum::Frustum(const Camera& camera)
    : eye(camera.GetTransform().Position()), direction(camera.GetTransform().Rotation() * Vec3(0, 0, 1)) {
    const Matrix rows = glm::transpose(camera.ViewProjection());
    planes = {rows[3] + rows[0], rows[3] - rows[0], rows[3] + rows[1],
              rows[3] - rows[1], rows[3] + rows[2], rows[3] - rows[2]};
}

bool Frustum::Touches(const Bounds& box) const {
    const Vec3 centre = box.Centre();
    const Vec3 half = box.Size() * 0.5f;
    return std::ranges::all_of(planes, [&](const Vec4& plane) {
        const Vec3 inwards(plane);
        // The second product is the box's reach along the plane's normal, so the sum tests its
        // innermost corner.
        return glm::dot(inwards, centre) + glm::dot(glm::abs(inwards), half) + plane.w >= 0;
    });
}

}  // namespace engine
