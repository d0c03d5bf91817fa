/*
 * Draws a picture, or a part of it, into its rectangle and animates how far it is filled.
 */
#include "engine/interface/Image.h"

namespace engine {

void Image::Draw(DrawList& list, const Color& shade) {
    if (color.a * shade.a > 0) {
        AddFilledPicture(list, sprite.get(), GetTransform().WorldMatrix(), Area(),
                         AreaColors(color * shade, look), mode, borderScale, fillDirection, fillAmount);
    }
}

Tween Image::TweenFill(float to, float duration) {
    return Tween::To(
        this, [this] { return fillAmount; }, [this](float value) { fillAmount = value; }, to, duration);
}

Rect Image::Area() const {
    const Rect rect = GetRect().LocalRect();
    if (!sprite || !isKeepingAspect) {
        return rect;
    }
    // The smaller ratio wins: a picture of 200 by 100 in a square of 100 is scaled by 0.5 to 100
    // by 50 and centred.
    const Vec2 fit = rect.size / sprite->Size();
    const Vec2 size = sprite->Size() * std::min(fit.x, fit.y);
    return {rect.Centre() - size * 0.5f, size};
}

}  // namespace engine
