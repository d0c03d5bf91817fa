#pragma once

#include "engine/skeleton/SkeletonRenderer.h"

namespace engine {

/// Draws what a skeleton shows from one slot on, so that others can sit between its back and its front: in a
/// bath, say, behind the rim. It sorts by its own place, but is seen where the skeleton stands.
class SkeletonFront : public Renderer {
public:
    Bounds WorldBounds() const override;
    void Draw(DrawList& list, const Camera& camera) override;

    FIELDS(SkeletonFront, Renderer, skeleton, from)

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Ref<SkeletonRenderer> skeleton;
    std::string from;  // the first slot that it draws; animations may move others past it
};

}  // namespace engine
