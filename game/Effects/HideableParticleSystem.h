/*
 * Fades a group of particle systems as one, by writing the same alpha into the colour of each; it
 * takes no input, so the raycast switch has nothing to do.
 */
#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/Utils/HideableComponent.h"

namespace Effects {

/// Particle systems that fade together.
class HideableParticleSystem : public Utils::HideableComponent {
public:
    bool IsInteractable() const override { return false; }
    void SetAlpha(float alpha) override {
        for (const auto& each : particles) {
            each->color.a = alpha;
        }
    }
    void ToggleRaycast(bool) override {}

    FIELDS(HideableParticleSystem, HideableComponent, particles)

private:
    std::vector<engine::Ref<engine::ParticleSystem>> particles;
};

}  // namespace Effects
