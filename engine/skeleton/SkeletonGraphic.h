#pragma once

#include "engine/interface/Graphic.h"
#include "engine/skeleton/SkeletonPlayer.h"

namespace engine {

/// A skeleton on a canvas. Its root stands on the pivot of its rectangle, as large as it was drawn.
class SkeletonGraphic : public Graphic, public SkeletonPlayer {
public:
    void Draw(DrawList& list, const Color& shade) override;

    const Transform& Place() const override { return GetTransform(); }
    float UnitSize() const override { return 1; }
    bool IsSeen() const override { return true; }

    FIELDS(SkeletonGraphic, Graphic, data, initialSkin, initialAnimation, isLooping, fill)

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace engine
