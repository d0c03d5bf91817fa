#include "engine/skeleton/SkeletonRenderer.h"

#include "engine/objects/Transform.h"
#include "engine/skeleton/Skeletons.h"

namespace engine {

Bounds SkeletonRenderer::WorldBounds() const {
    const Rect area = FindArea();
    return Bounds::Around(GetTransform().WorldMatrix(), {area.position * UnitSize(), area.size * UnitSize()});
}

void SkeletonRenderer::Draw(DrawList& list, const Camera&) {
    DrawSkeleton(list, color);
}

void SkeletonRenderer::OnEnabled() {
    Skeletons::Add(*this);
}

void SkeletonRenderer::OnDisabled() {
    Skeletons::Remove(*this);
}

}  // namespace engine
