#pragma once

#include <span>

#include "engine/base/Maths.h"
#include "engine/draw/DrawList.h"

namespace engine {

class Camera;

/// One point of a band that is drawn through the world.
struct RibbonPoint {
    Vec3 position{0};
    float width = 1;
    Color color;
    float place = 0;  // in the picture, whose left side lies at 0 and the right one at 1
    Color fill = CLEAR;
};

/// Draws a band that shows its full width to the camera. Less than two points give nothing.
void DrawRibbon(DrawList& list, const Camera& camera, std::span<const RibbonPoint> points,
                const Texture* texture, Blend blend);

}  // namespace engine
