#pragma once

#include <vector>

#include "game/Intro/TitlePet.h"
#include "game/Utils/SmoothMovementComponent.h"

namespace Intro {

/// Makes the title screen live: the logo breathes, things bob, and the pets wear something else each time.
/// Now and then all of them look at the Play button, or cheer one after the other.
class IntroSceneAnimator : public engine::Component {
public:
    /// Dresses the pets; neighbours never wear the same.
    void Initialize();
    void UpdateManually();

    FIELDS(IntroSceneAnimator, engine::Component, logoScaleSpeed, logoScaleAmplitude, logoTransform,
           partyPombits, smoothMovementComponents, secondsBetweenMoments)

private:
    void BeginSharedMoment();

    float logoScaleSpeed = 1;
    float logoScaleAmplitude = 1;
    engine::Ref<engine::RectTransform> logoTransform;
    std::vector<engine::Ref<engine::SkeletonGraphic>> partyPombits;  // from left to right
    std::vector<engine::Ref<Utils::SmoothMovementComponent>> smoothMovementComponents;
    float secondsBetweenMoments = 9;

    std::vector<TitlePet*> pets;  // the same ones
    double nextMoment = 0;
    bool isCheerNext = false;
};

}  // namespace Intro
