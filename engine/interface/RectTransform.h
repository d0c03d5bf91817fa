#pragma once

#include <array>

#include "engine/objects/Transform.h"

namespace engine {

/// The place of an interface element: a rectangle that hangs on the one of its parent by two anchors, which
/// run from 0 to 1 over the parent's size. Whatever changes above, the element follows. Without a parent of
/// this kind the rectangle stands for itself.
class RectTransform : public Transform {
public:
    bool isInLayout = true;  // whether a LayoutGroup on the parent places it

    /// Where the pivot is, seen from the anchors. This is what designers set and animations move.
    Vec2 AnchoredPosition() const { return position; }
    void SetAnchoredPosition(Vec2 newPosition);
    void SetAnchoredX(float x) { SetAnchoredPosition({x, position.y}); }
    void SetAnchoredY(float y) { SetAnchoredPosition({position.x, y}); }

    /// The width and height that it really has.
    Vec2 Size() const;
    void SetSize(Vec2 newSize);
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }

    Vec2 Pivot() const { return pivot; }
    Vec2 AnchorMin() const { return anchorMin; }
    Vec2 AnchorMax() const { return anchorMax; }
    void SetAnchors(Vec2 min, Vec2 max);

    /// Puts the lower left corner so far from the lower left anchor, and the upper right one from the other.
    void SetOffsets(Vec2 min, Vec2 max);

    /// The rectangle seen from its own pivot.
    Rect LocalRect() const;
    /// Lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> WorldCorners() const;
    Vec3 WorldCentre() const { return ToWorld(Vec3(LocalRect().Centre(), 0)); }

    Vec3 LocalPosition() const override;
    void SetLocalPosition(Vec3 newPosition) override;

    Tween TweenAnchored(Vec2 to, float duration);
    /// Along one axis only (0 is x, 1 is y), so that both can run side by side.
    Tween TweenAnchored(int axis, float to, float duration);

    FIELDS(RectTransform, NoBase, anchorMin, anchorMax, pivot, position, size, isInLayout)

private:
    const RectTransform* ParentRect() const;
    /// The point that the pivot is measured from, seen from the parent.
    Vec2 AnchorPoint() const;

    Vec2 anchorMin{0.5f};
    Vec2 anchorMax{0.5f};
    Vec2 pivot{0.5f};
    Vec2 position{0};
    Vec2 size{100};  // in addition to what lies between the anchors
};

/// The rectangle of an object of the interface.
RectTransform& RectOf(const Object& object);

}  // namespace engine
