#pragma once

#include "engine/draw/Filling.h"
#include "engine/interface/Graphic.h"

namespace engine {

/// A picture on a canvas; a plain rectangle without one.
class Image : public Graphic {
public:
    AssetRef<Texture> sprite;
    PictureMode mode{};            // how the picture fills a rectangle that has not its own size
    float borderScale = 1;         // of the borders of a sliced picture, and of the tiles of a tiled one
    bool isKeepingAspect = false;  // as large as the rectangle allows without being stretched
    FillDirection fillDirection{};
    float fillAmount = 1;
    LookValues look;  // "_Color1" and "_Color2" colour it from top to bottom

    void Draw(DrawList& list, const Color& shade) override;

    Tween TweenFill(float to, float duration);

    FIELDS(Image, Graphic, sprite, mode, borderScale, isKeepingAspect, fillDirection, fillAmount, look)

private:
    /// The part of the rectangle that the picture takes up.
    Rect Area() const;
};

}  // namespace engine
