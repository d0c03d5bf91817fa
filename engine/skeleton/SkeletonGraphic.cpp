#include "engine/skeleton/SkeletonGraphic.h"

#include "engine/skeleton/Skeletons.h"

namespace engine {

void SkeletonGraphic::Draw(DrawList& list, float alpha) {
    DrawSkeleton(list, color.WithAlpha(color.a * alpha));
}

void SkeletonGraphic::OnEnabled() {
    Skeletons::Add(*this);
}

void SkeletonGraphic::OnDisabled() {
    Skeletons::Remove(*this);
}

}  // namespace engine
