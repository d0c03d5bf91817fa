/*
 * Enlarges background pictures until they cover a canvas or the width a camera sees, never below
 * their designed size. Growth starts from the designed size, not the present one, so repeated
 * calls do not add up.
 */
#include "game/Utils/Layout/Backgrounds.h"

namespace Utils {

using engine::Vec2;
using engine::Vec3;

namespace {

// The width of the world that the camera sees at the distance of a point.
float SeenWidth(const engine::Camera& camera, Vec3 point) {
    // A perspective camera sees more the farther it looks, so both edges are taken at the point's
    // own depth.
    const float depth = camera.DepthOf(point);
    return glm::distance(camera.ViewportToWorld({0, 0, depth}), camera.ViewportToWorld({1, 0, depth}));
}

}  // namespace

void FillCanvas(engine::Image& image, Vec2 canvasSize, Vec2 designedSize) {
    const Vec2 missing = canvasSize / designedSize;
    // A picture of 1000 by 500 on a canvas of 1500 by 600 becomes 1500 by 750 with its aspect
    // kept, else 1500 by 600.
    image.GetRect().SetSize(image.isKeepingAspect ? designedSize * std::max({1.0f, missing.x, missing.y})
                                                  : glm::max(designedSize, canvasSize));
}

void FillCameraWidth(engine::SpriteRenderer& sprite, const engine::Camera& camera,
                     const DesignedSprite& designed, bool isKeepingHeight) {
    const float missing = SeenWidth(camera, designed.bounds.Centre()) / designed.bounds.Size().x;
    const float growth = std::max(1.0f, missing);
    sprite.GetTransform().SetScale(designed.scale * Vec3(growth, isKeepingHeight ? 1 : growth, 1));
}

}  // namespace Utils
