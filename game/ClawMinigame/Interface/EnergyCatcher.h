#pragma once

#include "engine/interface/Canvas.h"
#include "engine/skeleton/SkeletonGraphic.h"

namespace ClawMinigame {

/// Whoever lives in the battery leaps towards the player, before the claw, and catches the energy that was
/// won. This object stands where its mouth is then.
class EnergyCatcher : public engine::Component {
public:
    /// The energy takes off.
    void Catch();
    bool IsCatching() const { return scene.IsRunning(); }
    engine::RectTransform& Mouth() const { return engine::RectOf(Owner()); }

    FIELDS(EnergyCatcher, engine::Component, face, canvas)

private:
    engine::Ref<engine::SkeletonGraphic> face;  // the battery's
    engine::Ref<engine::Canvas> canvas;         // which has the battery behind the claws

    engine::Tween scene;
};

}  // namespace ClawMinigame
