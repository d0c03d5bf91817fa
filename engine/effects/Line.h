#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include "engine/effects/Ribbon.h"

namespace engine {

/// A band through points of the world, such as a rope or a pipe. Whoever moves the points sets them anew.
class Line : public Renderer {
public:
    std::vector<Vec3> points;
    float width = 1;
    Color color;
    Color fill = CLEAR;         // covers the band, as far as its alpha says
    AssetRef<Texture> texture;  // stretched from the first point to the last

    Bounds WorldBounds() const override;
    void Draw(DrawList& list, const Camera& camera) override;

    FIELDS(Line, Renderer, points, width, color, fill, texture)

private:
    std::vector<RibbonPoint> ribbon;  // kept for its memory
};

}  // namespace engine
