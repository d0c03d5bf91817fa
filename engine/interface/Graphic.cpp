/*
 * Animates the colour of a graphic, or its alpha alone, through a pair of functions that read and
 * write the field.
 */
#include "engine/interface/Graphic.h"

namespace engine {

Tween Graphic::TweenColor(Color to, float duration) {
    return Tween::To(
        this, [this] { return color; }, [this](Color value) { color = value; }, to, duration);
}

Tween Graphic::TweenAlpha(float to, float duration) {
    return Tween::To(
        this, [this] { return color.a; }, [this](float value) { color.a = value; }, to, duration);
}

}  // namespace engine
