#pragma once

#include "engine/draw/DrawList.h"
#include "engine/interface/RectTransform.h"

namespace engine {

/// Base of everything that is seen on a canvas: images, texts, skeletons. The canvas draws its elements in
/// the order of the tree, parents below their children.
class Graphic : public Component {
public:
    static constexpr bool NEEDS_RECT = true;

    Color color = WHITE;
    bool isTouchTarget = true;  // whether it takes the touches on its rectangle, or lets them through
    Color tint = WHITE;         // multiplies all colours from here down; buttons show their state by it
    float touchScale = 0;       // a finger feels all from here down at this scale, when it is shown smaller

    RectTransform& GetRect() const { return RectOf(Owner()); }

    /// Writes the element as it stands in the world. The shade is what groups and tints make of white.
    virtual void Draw(DrawList& list, const Color& shade) = 0;

    Tween TweenColor(Color to, float duration);
    Tween TweenAlpha(float to, float duration);

    FIELDS(Graphic, Component, color, isTouchTarget)
};

}  // namespace engine
