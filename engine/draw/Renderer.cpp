/*
 * Finds the box in the world around a flat area, from its centre and half its extent.
 */
#include "engine/draw/Renderer.h"

namespace engine {

Bounds Bounds::Around(const Matrix& matrix, const Rect& area) {
    const Vec2 middle = area.Centre();
    const Vec3 centre = Vec3(matrix[3]) + Vec3(matrix[0]) * middle.x + Vec3(matrix[1]) * middle.y;
    // Absolute values keep min below max, however the matrix turns or mirrors the area.
    const Vec3 half =
        glm::abs(Vec3(matrix[0]) * area.size.x * 0.5f) + glm::abs(Vec3(matrix[1]) * area.size.y * 0.5f);
    return {centre - half, centre + half};
}

}  // namespace engine
