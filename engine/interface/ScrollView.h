#pragma once

#include "engine/base/Event.h"
#include "engine/interface/PointerEvent.h"
#include "engine/interface/RectTransform.h"

namespace engine {

/// A window onto content that is larger than itself: the finger pulls it along, it runs on when it is let go,
/// and gives a little at its ends. The content lies directly below the view's object, which usually has a
/// RectMask, and an Image that takes the touches between the things inside.
class ScrollView : public Component, public DragHandler {
public:
    static constexpr bool NEEDS_RECT = true;

    Ref<RectTransform> content;
    bool isHorizontal = false;  // the ways in which it can be pulled
    bool isVertical = true;
    bool isElastic = true;  // whether it can be pulled beyond its ends

    /// How fast the content is moving, in units a second. It slows down by itself.
    Vec2 velocity{0};

    /// Where in the content the view stands: 0 at the left and at the bottom, 1 at the right and at the top.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);

    /// From the beginning to the end of a drag by a finger.
    bool IsDragging() const { return isDragging; }

    /// Raised with the normalized position, in every frame in which the content has moved.
    Event<void(Vec2 position)> Scrolled;

    void OnDragPossible(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

    FIELDS(ScrollView, Component, content, isHorizontal, isVertical, isElastic)

protected:
    void OnStarted() override;
    void OnDisabled() override;

private:
    void LateUpdate() override;

    /// The edges of the content seen from those of the view: at or below 0 at the left and at the bottom, at
    /// or above 0 at the right and at the top, while the content covers the view.
    struct Edges {
        Vec2 min;
        Vec2 max;

        Vec2 HiddenSize() const { return max - min; }
    };
    Edges FindEdges() const;
    /// The way back to where the content covers the view; 0 while it does.
    Vec2 WayBack() const;
    void MoveBy(Vec2 way);
    void RunOn(int axis, float seconds);
    Vec2 PointUnder(const PointerEvent& event) const;

    bool isDragging = false;
    int finger = 0;        // the one that drags; others are ignored meanwhile
    Vec2 dragStart{0};     // the finger when the drag began, in the view
    Vec2 contentStart{0};  // the content then
    Vec2 lastPosition{0};  // of the content, at the last late update
};

}  // namespace engine
