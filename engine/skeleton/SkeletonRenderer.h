#pragma once

#include "engine/draw/Renderer.h"
#include "engine/skeleton/SkeletonPlayer.h"

namespace engine {

/// A skeleton in the world. It sorts as one thing, unless a SkeletonFront draws a part of it.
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

private:
    friend class SkeletonFront;

    /// Its slots in the order of drawing: those that it draws itself, or those that its front draws.
    std::span<const int> SlotsBehind() const;
    std::span<const int> SlotsInFront() const;

    int firstInFront = -1;  // the slot where its front begins; -1 while it has none
};

}  // namespace engine
