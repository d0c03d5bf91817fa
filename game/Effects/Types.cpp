/*
 * Hands the effect and trail classes to the engine's type registry in one call under a shared
 * name; a class left out of the list is not registered here.
 */
#include "game/Effects/Types.h"

#include "engine/content/Types.h"
#include "game/Effects/GlowstickEffect.h"
#include "game/Effects/HideableParticleSystem.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/Effects/WaterSquirtFX.h"
#include "game/Effects/WindEffectController.h"

void Effects::RegisterTypes() {
    engine::Types::Register<FXEntryData, EffectsManager, HubAreaEffectManager, Trail, TrailsSpawner,
                            HideableParticleSystem, WindEffectController, GlowstickEffect, WaterSquirtFX>(
        "Effects");
}
