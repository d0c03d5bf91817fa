/*
 * Draws a picture at the place of its object. Area gives the rectangle around the pivot, Plane the
 * mirrored matrix and Colors the shades; Draw hands them on, and WorldBounds uses the same first
 * two, so the box fits what is drawn.
 */
#include "engine/draw/SpriteRenderer.h"

#include "engine/objects/Transform.h"

namespace engine {

namespace {

constexpr float WORLD_UNITS = 0.01f;  // for each unit of a picture

}  // namespace

Tween SpriteRenderer::TweenColor(Color to, float duration) {
    return Tween::To(
        this, [this] { return color; }, [this](const Color& value) { color = value; }, to, duration);
}

Tween SpriteRenderer::TweenAlpha(float to, float duration) {
    return Tween::To(
        this, [this] { return color.a; }, [this](float value) { color.a = value; }, to, duration);
}

Rect SpriteRenderer::Area() const {
    const Vec2 shown = size ? *size : sprite ? sprite->Size() * WORLD_UNITS : Vec2(0);
    // A picture of 200 by 100 units measures 2 by 1 here; with the pivot in its middle it begins
    // at -1, -0.5.
    return {-pivot * shown, shown};
}

Matrix SpriteRenderer::Plane() const {
    Matrix plane = GetTransform().WorldMatrix();
    // Only the axis turns round, not the origin, so it mirrors about the pivot.
    plane[0] *= flipX ? -1 : 1;
    plane[1] *= flipY ? -1 : 1;
    return plane;
}

AreaColors SpriteRenderer::Colors() const {
    AreaColors colors(color, look);
    // A visible fill wins over "_OverlayColor" of the look.
    if (fill.a > 0) {
        colors.fill = fill;
    }
    return colors;
}

Bounds SpriteRenderer::WorldBounds() const {
    return Bounds::Around(Plane(), Area());
}

void SpriteRenderer::Draw(DrawList& list, const Camera&) {
    if (sprite && color.a > 0) {
        if (mode == PictureMode::Tiled) {
            sprite->ReadOneHalf();  // what repeats is a floor, a wall or the sky
        }
        AddFilledPicture(list, sprite.get(), Plane(), Area(), Colors(), mode, WORLD_UNITS, fillDirection,
                         fillAmount);
    }
}

}  // namespace engine
