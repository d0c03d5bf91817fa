/*
 * Works out a rectangle from that of its parent at each call, so no finished size or corner is
 * stored that could go stale. Size and AnchorPoint ask the parent, whose size may depend on its
 * own parent in turn. The setters go the other way and turn what the caller wants into position
 * and size, both relative to the anchors.
 */
#include "engine/interface/RectTransform.h"

namespace engine {

void RectTransform::SetAnchoredPosition(Vec2 newPosition) {
    position = newPosition;
    MarkMoved();
}

Vec2 RectTransform::Size() const {
    // Equal anchors span nothing, so the walk up the parents is spared.
    const RectTransform* parent = anchorMin == anchorMax ? nullptr : ParentRect();
    return parent ? size + (anchorMax - anchorMin) * parent->Size() : size;
}

void RectTransform::SetSize(Vec2 newSize) {
    // Only the difference is added, as the share from the anchors stays: with 400 from the parent
    // and a size of -20 it is 380 wide, and asking for 300 makes the size -100.
    size += newSize - Size();
    MarkMoved();
}

void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
    anchorMin = min;
    anchorMax = max;
    MarkMoved();
}

void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
    size = max - min;
    position = min + size * pivot;
    MarkMoved();
}

Rect RectTransform::LocalRect() const {
    const Vec2 realSize = Size();
    return {-pivot * realSize, realSize};
}

std::array<Vec3, 4> RectTransform::WorldCorners() const {
    const Rect rect = LocalRect();
    const Vec2 min = rect.position;
    const Vec2 max = rect.Max();
    return {ToWorld({min, 0}), ToWorld({min.x, max.y, 0}), ToWorld({max, 0}), ToWorld({max.x, min.y, 0})};
}

Vec3 RectTransform::LocalPosition() const {
    return Vec3(AnchorPoint() + position, Transform::LocalPosition().z);
}

void RectTransform::SetLocalPosition(Vec3 newPosition) {
    position = Vec2(newPosition) - AnchorPoint();
    Transform::SetLocalPosition(newPosition);
}

Tween RectTransform::TweenAnchored(Vec2 to, float duration) {
    return Tween::To(
        this, [this] { return position; }, [this](Vec2 value) { SetAnchoredPosition(value); }, to, duration);
}

Tween RectTransform::TweenAnchored(int axis, float to, float duration) {
    const auto set = [this, axis](float value) {
        Vec2 moved = position;
        moved[axis] = value;
        SetAnchoredPosition(moved);
    };
    return Tween::To(
        this, [this, axis] { return position[axis]; }, set, to, duration);
}

const RectTransform* RectTransform::ParentRect() const {
    return dynamic_cast<const RectTransform*>(Parent());
}

Vec2 RectTransform::AnchorPoint() const {
    const RectTransform* parent = ParentRect();
    if (!parent) {
        return Vec2(0);
    }
    const Rect rect = parent->LocalRect();
    // A parent 400 wide with its pivot in the middle begins at -200; anchors 0 and 1 with pivot
    // 0.5 give -200 + 400 * 0.5 = 0.
    return rect.position + rect.size * (anchorMin + (anchorMax - anchorMin) * pivot);
}

RectTransform& RectOf(const Object& object) {
    return dynamic_cast<RectTransform&>(object.GetTransform());
}

}  // namespace engine
