#pragma once

#include "engine/draw/Renderer.h"
#include "engine/skeleton/SkeletonPlayer.h"

namespace engine {

/// A skeleton in the world. It sorts as one thing.
class SkeletonRenderer : public Renderer, public SkeletonPlayer {
public:
    Color color = WHITE;

    Bounds WorldBounds() const override;
    void Draw(DrawList& list, const Camera& camera) override;

    const Transform& Place() const override { return GetTransform(); }
    float UnitSize() const override { return 0.01f; }
    bool IsSeen() const override { return IsVisible(); }

    FIELDS(SkeletonRenderer, Renderer, data, initialSkin, initialAnimation, isLooping, color, fill)

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace engine
