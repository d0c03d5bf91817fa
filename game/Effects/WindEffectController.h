#pragma once

#include "engine/effects/SwayingSprite.h"

namespace Effects {

/// Lets a picture sway in the wind.
class WindEffectController : public engine::Component {
public:
    FIELDS(WindEffectController, engine::Component, spriteRenderer, maskIntensity, flipMask, sineIntensity,
           timeOffset, windSpeed, waveSize, waveAlongX, waveAlongZ)

private:
    void OnEnabled() override;
    engine::Routine UpdateMaterialWhenLoaded();
    void UpdateMaterialData();

    engine::Ref<engine::SwayingSprite> spriteRenderer;
    float maskIntensity = 0;  // how firmly one edge stands: 0 sways as a whole, 1 holds it in place
    bool flipMask = false;    // the upper edge stands instead of the lower one
    float sineIntensity = 0;  // an even swing on top of the waves, in world units
    float timeOffset = 0;     // seconds that it is ahead of others
    float windSpeed = 1;
    float waveSize = 1;                                      // how much neighbours differ
    engine::Vec4 waveAlongX{0.025f, 0.08f, -0.14f, 0.098f};  // strengths of four waves, from slow to quick
    engine::Vec4 waveAlongZ{0.007f, 0.04f, -0.04f, 0.2f};
};

}  // namespace Effects
