/*
 * Draws a canvas skeleton in its own color times the given shade, and has Skeletons move it on
 * while it is enabled.
 */
#include "engine/skeleton/SkeletonGraphic.h"

#include "engine/skeleton/Skeletons.h"

namespace engine {

void SkeletonGraphic::Draw(DrawList& list, const Color& shade) {
    DrawSlots(list, color * shade, DrawnSlots());
}

void SkeletonGraphic::OnEnabled() {
    Skeletons::Add(*this);
}

void SkeletonGraphic::OnDisabled() {
    Skeletons::Remove(*this);
}

}  // namespace engine
