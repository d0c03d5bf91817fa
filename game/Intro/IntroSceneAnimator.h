#pragma once

#include <vector>

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Utils/SmoothMovementComponent.h"

namespace Intro {

/// Makes the title screen live: the logo breathes, things bob, and the pets wear something else each time.
class IntroSceneAnimator : public engine::Component {
public:
    /// Dresses the pets; neighbours never wear the same.
    void Initialize();
    void UpdateManually();

    FIELDS(IntroSceneAnimator, engine::Component, logoScaleSpeed, logoScaleAmplitude, logoTransform,
           partyPombits, smoothMovementComponents)

private:
    float logoScaleSpeed = 1;
    float logoScaleAmplitude = 1;
    engine::Ref<engine::RectTransform> logoTransform;
    std::vector<engine::Ref<engine::SkeletonGraphic>> partyPombits;
    std::vector<engine::Ref<Utils::SmoothMovementComponent>> smoothMovementComponents;
};

}  // namespace Intro
