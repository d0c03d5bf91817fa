#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "game/Effects/GlowstickEffect.h"
#include "game/HubArea/Chars/PremiumFoodFX.h"

namespace Effects {
class HubAreaEffectManager;
}

namespace HubArea {

/// The parts of a pet's template that sparkle, drip and glow.
struct CharEffectParts {
    std::vector<engine::Ref<Effects::GlowstickEffect>> glowsticks;
    engine::Ref<engine::SpriteRenderer> ripple;  // around a pet that stands in water
    engine::Ref<engine::ParticleSystem> bubbleBlow;
    engine::Ref<engine::ParticleSystem> duster;
    engine::Ref<engine::ParticleSystem> waterDroplets;
    engine::Ref<PremiumFoodFX> premiumFood;

    FIELDS(CharEffectParts, engine::NoBase, glowsticks, ripple, bubbleBlow, duster, waterDroplets,
           premiumFood)
};

/// Plays the effects that a pet carries with it.
class CharEffectsHandler {
public:
    CharEffectsHandler(const CharEffectParts& parts, Effects::HubAreaEffectManager& effects);

    /// Makes one more glow stick ready to shine in the colour of the item.
    void InitializeGlowsticksEffect(Enums::ItemTypes item);
    void PlayGlowsticksEffect(Enums::Directions direction);
    void HideGlowsticksEffect();

    void PlayBubbleBlowEffect(Enums::Directions direction, bool isAtOtherPombit);
    void StopBubbleBlowEffect();

    void PlayDusterEffect();
    void StopDusterEffect();

    void ShowFoodEffect(const FoodEffectData& data);
    void HideFoodEffect();

    void OnWaterEnteredEffect(const engine::Bounds& newWaterBounds, engine::Vec3 characterPosition);
    void OnWaterExitedEffect();
    /// The ripple fades towards the edge of the water.
    void UpdateWaterEffectTransparency(engine::Vec3 characterPosition);

private:
    const CharEffectParts& parts;
    Effects::HubAreaEffectManager& effects;
    std::optional<engine::Bounds> waterBounds;  // of the water that the pet stands in
};

}  // namespace HubArea
