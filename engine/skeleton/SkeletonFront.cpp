/*
 * Draws the end of another skeleton's drawing order, by writing the slot where it begins into that
 * renderer, which then leaves this part out of its own drawing.
 */
#include "engine/skeleton/SkeletonFront.h"

namespace engine {

Bounds SkeletonFront::WorldBounds() const {
    return skeleton ? skeleton->WorldBounds() : Bounds();
}

void SkeletonFront::Draw(DrawList& list, const Camera&) {
    if (skeleton && skeleton->IsRunning()) {
        skeleton->DrawSlots(list, skeleton->color, skeleton->SlotsInFront());
    }
}

void SkeletonFront::OnEnabled() {
    skeleton->firstInFront = skeleton->Data()->FindSlot(from);
    // A negative number matches no slot, so the skeleton goes on drawing the whole of itself.
    if (skeleton->firstInFront < 0) {
        LogError("{} has no slot \"{}\"", skeleton->Data()->Path(), from);
    }
}

void SkeletonFront::OnDisabled() {
    if (skeleton) {
        skeleton->firstInFront = -1;
    }
}

}  // namespace engine
