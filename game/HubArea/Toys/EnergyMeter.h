#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/interface/Image.h"
#include "engine/skeleton/SkeletonGraphic.h"

namespace HubArea::Toys {

/// The gauge over a toy. It shows how far taps have charged the toy, whose energy handler drives it. It
/// begins switched off.
class EnergyMeter : public engine::Component {
public:
    /// Once, before anything else.
    void Init();
    void Toggle(bool isOn);
    bool IsShown() const { return isShown; }

    /// Moves to a progress from 0 to 1. A tap also makes the gauge hop and flash.
    void UpdateVisuals(float newProgress, bool isTapped);
    float Progress() const { return progress; }

    FIELDS(EnergyMeter, engine::Component, fullFill, fill, arrow, highlight, energy, energyParticles, burst,
           zaps)

private:
    void Draw(float value);
    void ShowFull(bool isOn);
    void ShowZaps(bool isOn);

    engine::Ref<engine::Image> fullFill;                     // shines while the toy is full
    engine::Ref<engine::Image> fill;                         // rises with the progress
    engine::Ref<engine::Image> arrow;                        // stands at the left end of its arc
    engine::Ref<engine::Image> highlight;                    // flashes at every tap
    engine::Ref<engine::Image> energy;                       // pulsates while the toy is full
    engine::Ref<engine::ParticleSystem> energyParticles;     // seen the better the more the toy is charged
    engine::Ref<engine::ParticleSystem> burst;               // when it has just become full
    std::vector<engine::Ref<engine::SkeletonGraphic>> zaps;  // flash up one by one when the toy is full

    bool isShown = false;
    bool isFull = false;
    float progress = 0;
    engine::Vec2 arrowStart{0};
    engine::Tween scaleTween;
    engine::Tween progressTween;
};

}  // namespace HubArea::Toys
