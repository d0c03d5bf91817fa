#include "engine/interface/ScrollView.h"

#include <limits>

#include "engine/base/Time.h"
#include "engine/interface/Canvas.h"

namespace engine {

namespace {

constexpr float SPRING_TIME = 0.1f;       // seconds in which the content comes back from beyond its ends
constexpr float SPEED_KEPT = 0.135f;      // of the speed, after one second
constexpr float SLOWEST_SPEED = 1;        // below it the content stands still
constexpr float SPEED_FOLLOWING = 10;     // how quickly the speed takes on that of the finger
constexpr float NEAR_ENOUGH = 0.25f;      // so far beyond an end counts as back at it
constexpr float PULL_RESISTANCE = 0.55f;  // how hard it is to pull the content beyond its ends

// The further the finger pulls beyond an end, the less the content follows.
float Resist(float way, float viewLength) {
    const float share = 1 - 1 / (std::abs(way) * PULL_RESISTANCE / viewLength + 1);
    return std::copysign(share * viewLength, way);
}

}  // namespace

Vec2 ScrollView::NormalizedPosition() const {
    const Edges edges = FindEdges();
    const Vec2 hidden = edges.HiddenSize();
    return {hidden.x > 0 ? -edges.min.x / hidden.x : 0, hidden.y > 0 ? -edges.min.y / hidden.y : 0};
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    const Edges edges = FindEdges();
    MoveBy(-edges.HiddenSize() * position - edges.min);
    MoveBy(WayBack());
    velocity = Vec2(0);
}

void ScrollView::OnDragPossible(PointerEvent&) {
    velocity = Vec2(0);
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
    if (isDragging) {
        return;
    }
    isDragging = true;
    finger = event.finger;
    dragStart = PointUnder(event);
    contentStart = content->AnchoredPosition();
}

void ScrollView::OnDrag(PointerEvent& event) {
    if (!isDragging || event.finger != finger) {
        return;
    }
    MoveBy(contentStart + PointUnder(event) - dragStart - content->AnchoredPosition());
    const Vec2 back = WayBack();
    MoveBy(back);
    if (isElastic) {
        const Vec2 view = RectOf(Owner()).Size();
        MoveBy({Resist(-back.x, view.x), Resist(-back.y, view.y)});
    }
}

void ScrollView::OnEndDrag(PointerEvent& event) {
    isDragging &= event.finger != finger;
}

void ScrollView::OnStarted() {
    lastPosition = content->AnchoredPosition();
}

void ScrollView::OnDisabled() {
    isDragging = false;
    velocity = Vec2(0);
}

void ScrollView::LateUpdate() {
    const float seconds = Time::UnscaledDelta();
    if (!content || seconds <= 0) {
        return;
    }
    if (isDragging) {
        const Vec2 speed = (content->AnchoredPosition() - lastPosition) / seconds;
        velocity = Lerp(velocity, speed, Clamp01(seconds * SPEED_FOLLOWING));
    } else {
        RunOn(0, seconds);
        RunOn(1, seconds);
    }
    if (content->AnchoredPosition() != lastPosition) {
        lastPosition = content->AnchoredPosition();
        Scrolled.Raise(NormalizedPosition());
    }
}

void ScrollView::RunOn(int axis, float seconds) {
    const float back = WayBack()[axis];
    if (velocity[axis] == 0 && std::abs(back) < NEAR_ENOUGH) {
        return;
    }
    Vec2 way(0);
    if (back != 0 && isElastic) {
        way[axis] =
            SmoothDamp(0, back, velocity[axis], SPRING_TIME, std::numeric_limits<float>::max(), seconds);
    } else {
        way[axis] = velocity[axis] * seconds;
        velocity[axis] *= std::pow(SPEED_KEPT, seconds);
    }
    if (std::abs(velocity[axis]) < SLOWEST_SPEED) {
        velocity[axis] = 0;
    }
    MoveBy(way);
    if (!isElastic) {
        MoveBy(WayBack());
    }
}

ScrollView::Edges ScrollView::FindEdges() const {
    const Rect view = RectOf(Owner()).LocalRect();
    const Rect rect = content->LocalRect();
    const Vec2 place(content->LocalPosition());
    const Vec2 scale(content->LocalScale());
    return {place + rect.position * scale - view.position, place + rect.Max() * scale - view.Max()};
}

Vec2 ScrollView::WayBack() const {
    const Edges edges = FindEdges();
    const Vec2 hidden = edges.HiddenSize();
    // Content that is smaller than the view stays at its left and at its top.
    const Vec2 way{hidden.x < 0 ? -edges.min.x : -std::max(edges.min.x, 0.0f) - std::min(edges.max.x, 0.0f),
                   hidden.y < 0 ? -edges.max.y : -std::max(edges.min.y, 0.0f) - std::min(edges.max.y, 0.0f)};
    return way * Vec2(isHorizontal, isVertical);
}

void ScrollView::MoveBy(Vec2 way) {
    way *= Vec2(isHorizontal, isVertical);
    if (way != Vec2(0)) {
        content->SetAnchoredPosition(content->AnchoredPosition() + way);
    }
}

Vec2 ScrollView::PointUnder(const PointerEvent& event) const {
    const auto* canvas = Owner().GetInParents<Canvas>();
    return PointOn(RectOf(Owner()), canvas->RayThrough(event.position)).value_or(dragStart);
}

}  // namespace engine
