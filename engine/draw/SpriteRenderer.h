#pragma once

#include <optional>

#include "engine/draw/Filling.h"
#include "engine/draw/Renderer.h"
#include "engine/tweens/Tween.h"

namespace engine {

/// Shows a picture in the world, a hundredth of a world unit for each of its own units.
class SpriteRenderer : public Renderer {
public:
    AssetRef<Texture> sprite;
    Color color = WHITE;
    Color fill = CLEAR;  // covers the picture, as far as its alpha says; for flashes
    bool flipX = false;
    bool flipY = false;
    Vec2 pivot{0.5f, 0.5f};    // the point of the picture that stands at the object's place
    PictureMode mode{};        // how it fills a size that is not its own
    std::optional<Vec2> size;  // in world units; the picture's own when there is none
    FillDirection fillDirection{};
    float fillAmount = 1;  // how much of the picture is seen
    LookValues look;       // "_Color1" and "_Color2" colour it from top to bottom

    Tween TweenColor(Color to, float duration);
    Tween TweenAlpha(float to, float duration);

    Bounds WorldBounds() const override;
    void Draw(DrawList& list, const Camera& camera) override;

    FIELDS(SpriteRenderer, Renderer, sprite, color, fill, flipX, flipY, pivot, mode, size, fillDirection,
           fillAmount, look)

protected:
    /// The picture's rectangle, and the plane that it lies in.
    virtual Rect Area() const;
    Matrix Plane() const;
    AreaColors Colors() const;
};

}  // namespace engine
