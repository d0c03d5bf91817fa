/*
 * Shares one drawing order between this renderer, which draws the slots before firstInFront, and a
 * SkeletonFront, which draws from there on. The bounds come from the area of the whole skeleton,
 * so they cover both parts.
 */
#include "engine/skeleton/SkeletonRenderer.h"

#include <algorithm>

#include "engine/objects/Transform.h"
#include "engine/skeleton/Skeletons.h"

namespace engine {

Bounds SkeletonRenderer::WorldBounds() const {
    const Rect& area = Area();
    return Bounds::Around(GetTransform().WorldMatrix(), {area.position * UnitSize(), area.size * UnitSize()});
}

void SkeletonRenderer::Draw(DrawList& list, const Camera&) {
    DrawSlots(list, color, SlotsBehind());
}

std::span<const int> SkeletonRenderer::SlotsBehind() const {
    const std::span<const int> slots = DrawnSlots();
    return slots.first(slots.size() - SlotsInFront().size());
}

std::span<const int> SkeletonRenderer::SlotsInFront() const {
    const std::span<const int> slots = DrawnSlots();
    // In the order 2, 0, 1 with firstInFront 0, the front gets 0 and 1, and 2 stays behind. If
    // nothing matches, as with -1, the front is empty.
    return {std::ranges::find(slots, firstInFront), slots.end()};
}

void SkeletonRenderer::OnEnabled() {
    Skeletons::Add(*this);
}

void SkeletonRenderer::OnDisabled() {
    Skeletons::Remove(*this);
}

}  // namespace engine
