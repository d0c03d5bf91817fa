/*
 * Answers the questions of a Collider for a box by way of its object's matrix. The bounds are
 * worked out in the world, whereas rays and points are taken into the object's own space, where
 * the sides lie along the axes.
 */
#include "engine/colliders/BoxCollider.h"

#include "engine/objects/Transform.h"

namespace engine {

Bounds BoxCollider::WorldBounds() const {
    const Matrix& matrix = GetTransform().WorldMatrix();
    const Vec3 middle = GetTransform().ToWorld(centre);
    Vec3 reach(0);
    for (int axis = 0; axis < 3; ++axis) {
        // Each half edge adds its extent whichever way it points: a square with sides of 2, turned
        // by 45 degrees, reaches 0.71 + 0.71 = 1.41 along both axes.
        reach += glm::abs(Vec3(matrix[axis]) * size[axis] / 2.0f);
    }
    return {middle - reach, middle + reach};
}

std::optional<float> BoxCollider::Meet(const Camera::Ray& ray) const {
    const Matrix& matrix = GetTransform().WorldMatrix();
    // A box scaled to nothing along an axis has no inverse matrix, so it counts as missed.
    if (glm::determinant(matrix) == 0) {
        return std::nullopt;
    }
    // Seen from the box, the ray enters and leaves the space between each pair of its sides.
    const Matrix toLocal = glm::inverse(matrix);
    const Vec3 origin = Vec3(toLocal * Vec4(ray.origin, 1)) - centre;
    // Not normalised after the change of space, so that distances found here also hold along the
    // ray in the world.
    const Vec3 direction(toLocal * Vec4(ray.direction, 0));
    const Vec3 towards = (-size / 2.0f - origin) / direction;
    const Vec3 away = (size / 2.0f - origin) / direction;
    const Vec3 entries = glm::min(towards, away);
    const Vec3 exits = glm::max(towards, away);
    // The ray is inside once it has entered all three pairs, and only until it leaves the first.
    // The 0 gives the answer from within and rules out a box behind the origin, whose exit is
    // negative.
    const float entry = std::max({entries.x, entries.y, entries.z, 0.0f});
    const float exit = std::min({exits.x, exits.y, exits.z});
    return entry <= exit ? std::optional(entry) : std::nullopt;
}

Vec3 BoxCollider::NearestPoint(Vec3 point) const {
    const Vec3 local = GetTransform().ToLocal(point) - centre;
    const Vec3 nearest = glm::clamp(local, -size / 2.0f, size / 2.0f);
    // Handing back the given point spares it the rounding of a way there and back, so its distance
    // is exactly 0.
    return nearest == local ? point : GetTransform().ToWorld(centre + nearest);
}

}  // namespace engine
