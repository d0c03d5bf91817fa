#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/objects/Transform.h"

namespace HubArea {

struct FoodEffectData;

/// Flies around a pet that has eaten something special.
class PremiumFoodFX : public engine::Component {
public:
    /// While it is shown already, only its look changes.
    void ShowEffect(const FoodEffectData& data);
    void HideEffect();
    void SetSortingOrder(int order);

    FIELDS(PremiumFoodFX, engine::Component, pivot, renderers, sortingOrder, foodParticles, auraParticles,
           trail)

private:
    void OnStarted() override;

    engine::Ref<engine::Object> pivot;
    std::vector<engine::Ref<engine::Renderer>> renderers;
    int sortingOrder = 0;
    engine::Ref<engine::ParticleSystem> foodParticles;
    engine::Ref<engine::ParticleSystem> auraParticles;
    engine::Ref<engine::Transform> trail;
    bool isAlreadyActive = false;
};

}  // namespace HubArea
