#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/interface/Image.h"

/// Pictures behind a scene, which are drawn for the usual screens and grow on wider ones. Each call takes the
/// size that the designer gave the picture.
namespace Utils {

/// All sizes in units of the interface.
void FillCanvas(engine::Image& image, engine::Vec2 canvasSize, engine::Vec2 designedSize);

struct DesignedSprite {
    engine::Vec3 scale{1};
    engine::Bounds bounds;
};

/// The height grows with the width, unless it is kept.
void FillCameraWidth(engine::SpriteRenderer& sprite, const engine::Camera& camera,
                     const DesignedSprite& designed, bool isKeepingHeight);

}  // namespace Utils
