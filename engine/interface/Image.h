#pragma once

#include "engine/draw/Quads.h"
#include "engine/interface/Graphic.h"

namespace engine {

/// From where an image fills up while its fill amount is below 1: from the left, from below, or like the hand
/// of a clock.
enum class FillDirection { Right, Up, Round };
ENUM_NAMES(FillDirection, Right, Up, Round)

/// A picture on a canvas; a plain rectangle without one.
class Image : public Graphic {
public:
    std::shared_ptr<Texture> sprite;
    PictureMode mode{};            // how the picture fills a rectangle that has not its own size
    bool isKeepingAspect = false;  // as large as the rectangle allows without being stretched
    FillDirection fillDirection{};
    float fillAmount = 1;
    LookValues look;  // "_Color1" and "_Color2" colour it from top to bottom

    void Draw(DrawList& list, float alpha) override;

    Tween TweenFill(float to, float duration);

    FIELDS(Image, Graphic, sprite, mode, isKeepingAspect, fillDirection, fillAmount, look)

private:
    /// The part of the rectangle that the picture takes up.
    Rect Area() const;
};

}  // namespace engine
