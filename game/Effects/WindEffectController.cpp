/*
 * Copies the wind settings into the sprite's look once after each enabling, as soon as the sprite
 * is there. The wait is a routine, so the game goes on meanwhile. Settings changed later reach the
 * picture only when UpdateMaterialData runs again.
 */
#include "game/Effects/WindEffectController.h"

namespace Effects {

void WindEffectController::OnEnabled() {
    StartRoutine(UpdateMaterialWhenLoaded());
}

// Some pictures are only loaded when they are first needed.
engine::Routine WindEffectController::UpdateMaterialWhenLoaded() {
    while (!spriteRenderer || !spriteRenderer->sprite) {
        co_yield engine::NextFrame;
    }
    UpdateMaterialData();
}

void WindEffectController::UpdateMaterialData() {
    const auto set = [this](const char* name, float value) {
        spriteRenderer->look.Set(name, engine::Vec4(value));
    };
    set("_TimeOffset", timeOffset);
    set("_MaskIntensity", maskIntensity);
    set("_FlipMask", flipMask ? 1.0f : 0.0f);
    set("_SineIntensity", sineIntensity);
    set("_WindSpeed", windSpeed);
    set("_WaveSize", waveSize);
    spriteRenderer->look.Set("_WaveAlongX", waveAlongX);
    spriteRenderer->look.Set("_WaveAlongZ", waveAlongZ);
}

}  // namespace Effects
