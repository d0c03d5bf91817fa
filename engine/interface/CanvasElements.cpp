/*
 * Flattens the object tree of a canvas into an array, parents before children, and draws or
 * searches that array. Each entry knows where its subtree ends, so an inactive or hidden branch is
 * passed over in one step. Drawing recurses to hand shade and clipping down; the search for a
 * touch walks the same order and keeps the last match, which is the one on top. Both refresh the
 * array first.
 */
#include "engine/interface/CanvasElements.h"

#include "engine/interface/Canvas.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/RectMask.h"
#include "engine/objects/World.h"

namespace engine {

namespace {

bool Meets(const Camera::Ray& ray, const Object& object) {
    const RectTransform& rect = RectOf(object);
    const std::optional<Vec2> point = PointOn(rect, ray);
    return point && rect.LocalRect().Contains(*point);
}

// The ray that meets an element as this one would if it were shown at the scale at which a finger feels it.
Camera::Ray FeelAtFullSize(const Graphic& graphic, const Camera::Ray& ray) {
    const RectTransform& rect = graphic.GetRect();
    // When the ray misses the plane, the point becomes zero and the ray stays as it was.
    const Vec2 point = PointOn(rect, ray).value_or(Vec2(0));
    // Shown at 0.5 with a touch scale of 1, a touch at local x = 100 counts as one at 50, so the
    // element is felt twice as large. The caller has made sure that the touch scale is above zero.
    const Vec2 felt = point * rect.LocalScale().x / graphic.touchScale;
    return {ray.origin + rect.ToWorld(Vec3(felt, 0)) - rect.ToWorld(Vec3(point, 0)), ray.direction};
}

}  // namespace

void CanvasElements::Draw(const Canvas& canvas, DrawList& list, const Camera* camera) {
    Refresh(canvas);
    DrawRange(0, elements.size(), WHITE, list, camera);
}

void CanvasElements::DrawRange(size_t first, size_t end, const Color& shade, DrawList& list,
                               const Camera* camera) const {
    // Steps from sibling to sibling; what lies below each is drawn by the recursion.
    for (size_t i = first; i < end; i = elements[i].end) {
        const auto& [object, graphic, renderer, group, mask, endBelow] = elements[i];
        Color ownShade = graphic ? shade * graphic->tint : shade;
        // Nested groups multiply: 0.5 within 0.5 leaves 0.25. At zero the whole branch is skipped,
        // since nothing below could become visible again.
        ownShade.a *= group && group->IsEnabled() ? group->alpha : 1;
        if (!object->IsActive() || ownShade.a <= 0) {
            continue;
        }
        if (graphic && graphic->IsRunning()) {
            Guard([&, element = graphic] { element->Draw(list, ownShade); });
        }
        if (renderer && camera && renderer->IsRunning()) {
            Guard([&, element = renderer] { element->Draw(list, *camera); });
        }
        // The clip is pushed after the object's own graphic, so a mask cuts off only what lies
        // below it. Every push needs its pop before the next sibling.
        const bool isClipping = mask && mask->IsEnabled();
        if (isClipping) {
            const auto [a, b, c, d] = RectOf(*object).WorldCorners();
            list.PushClip({a, b, c, d});
        }
        DrawRange(i + 1, endBelow, ownShade, list, camera);
        if (isClipping) {
            list.PopClip();
        }
    }
}

Graphic* CanvasElements::FindAt(const Canvas& canvas, Vec2 screenPoint) {
    Refresh(canvas);
    const Camera::Ray straight = canvas.RayThrough(screenPoint);
    Camera::Ray ray = straight;
    size_t endOfShrunken = 0;
    Graphic* found = nullptr;
    for (size_t i = 0; i < elements.size();) {
        const Element& each = elements[i];
        // Past the last element below a shrunken one, touches count as they are again.
        if (i == endOfShrunken) {
            ray = straight;
        }
        // This comes before the test of the mask, so that a shrunken mask is felt at the larger
        // scale too. The default touch scale of 0 never gets here.
        if (each.graphic && each.graphic->touchScale > std::abs(each.object->GetTransform().LocalScale().x)) {
            ray = FeelAtFullSize(*each.graphic, straight);
            endOfShrunken = each.end;
        }
        const bool letsThrough = each.group && each.group->IsEnabled() && !each.group->isBlocking;
        const bool isClipping = each.mask && each.mask->IsEnabled();
        // Each of these shuts off the whole branch. Alpha plays no part: a faded element still
        // takes touches unless its group lets them through.
        if (!each.object->IsActive() || letsThrough || (isClipping && !Meets(ray, *each.object))) {
            i = each.end;
            continue;
        }
        const bool takesTouches = each.graphic && each.graphic->IsRunning() && each.graphic->isTouchTarget;
        if (takesTouches && Meets(ray, *each.object)) {
            // No early exit, because a later match is drawn above this one.
            found = each.graphic;
        }
        ++i;
    }
    return found;
}

void CanvasElements::Refresh(const Canvas& canvas) {
    const unsigned changes = World::Instance().TreeChanges();
    // The test for emptiness makes the first call collect even if the counter matches. Afterwards
    // the array holds at least the canvas's own object.
    if (elements.empty() || treeChanges != changes) {
        treeChanges = changes;
        elements.clear();
        Collect(canvas.Owner());
    }
}

void CanvasElements::Collect(const Object& object) {
    const size_t index = elements.size();
    // The canvas is a renderer on its own root object. Renderers that draw their children are left
    // out, or it would draw itself without end.
    auto* renderer = object.Get<Renderer>();
    elements.push_back({&object, object.Get<Graphic>(),
                        renderer && !renderer->DrawsChildren() ? renderer : nullptr,
                        object.Get<CanvasGroup>(), object.Get<RectMask>(), 0});
    for (const auto& child : object.Children()) {
        Collect(*child);
    }
    // Known only after the children are in; the index is used because growing the vector moves its
    // entries. For a root with A and B, and C below A, the order is root, A, C, B with ends 4, 3,
    // 3, 4.
    elements[index].end = elements.size();
}

}  // namespace engine
