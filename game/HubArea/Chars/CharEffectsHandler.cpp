/*
 * Switches the effects that hang on a pet on and off: glow sticks, bubbles, duster, food and
 * water. Most calls go straight to one of the parts, which are held by reference and so must
 * outlive the handler. Water is the one with a memory: its bounds are kept from entering to
 * leaving, and the fading of the ripple is reckoned from them in between.
 */
#include "game/HubArea/Chars/CharEffectsHandler.h"

#include "game/Effects/HubAreaEffectManager.h"

namespace HubArea {

CharEffectsHandler::CharEffectsHandler(const CharEffectParts& parts, Effects::HubAreaEffectManager& effects)
    : parts(parts), effects(effects) {}

// Each call uses up one stick, the first that isn't activated yet, so a pet with two needs two
// calls. When all are activated, the item is ignored.
void CharEffectsHandler::InitializeGlowsticksEffect(Enums::ItemTypes item) {
    for (const auto& glowstick : parts.glowsticks) {
        if (!glowstick->IsActivated()) {
            glowstick->TryActivate(item);
            return;
        }
    }
}

void CharEffectsHandler::PlayGlowsticksEffect(Enums::Directions direction) {
    for (const auto& glowstick : parts.glowsticks) {
        if (glowstick->IsActivated() && glowstick->Direction() == direction) {
            glowstick->PlayEffect();
        }
    }
}

void CharEffectsHandler::HideGlowsticksEffect() {
    for (const auto& glowstick : parts.glowsticks) {
        if (glowstick->IsActivated()) {
            glowstick->StopEffect();
        }
    }
}

void CharEffectsHandler::PlayBubbleBlowEffect(Enums::Directions direction, bool isAtOtherPombit) {
    constexpr float SPEED_AT_OTHER_POMBIT = 10;
    constexpr float SPEED_INTO_THE_AIR = 3;
    engine::ParticleSystem& bubbles = *parts.bubbleBlow;
    // To the left the whole effect is mirrored by a negative x scale, so the drift below is
    // positive for both sides.
    bubbles.GetTransform().SetScale({direction == Enums::Directions::Right ? 1 : -1, 1, 1});
    bubbles.drift.x = isAtOtherPombit ? SPEED_AT_OTHER_POMBIT : SPEED_INTO_THE_AIR;
    bubbles.Owner().SetActive(true);
    bubbles.Play();
}

void CharEffectsHandler::StopBubbleBlowEffect() {
    parts.bubbleBlow->Stop();
}

void CharEffectsHandler::PlayDusterEffect() {
    parts.duster->Owner().SetActive(true);
    parts.duster->Play();
}

void CharEffectsHandler::StopDusterEffect() {
    parts.duster->Stop();
}

void CharEffectsHandler::ShowFoodEffect(const FoodEffectData& data) {
    parts.premiumFood->ShowEffect(data);
}

void CharEffectsHandler::HideFoodEffect() {
    parts.premiumFood->HideEffect();
}

void CharEffectsHandler::OnWaterEnteredEffect(const engine::Bounds& newWaterBounds,
                                              engine::Vec3 characterPosition) {
    waterBounds = newWaterBounds;
    effects.PlayEffect(Effects::EffectType::PoolSplash, characterPosition + engine::Vec3(0, 0.4f, 0.05f));
    parts.ripple->Owner().SetActive(true);
}

void CharEffectsHandler::OnWaterExitedEffect() {
    // From here on UpdateWaterEffectTransparency leaves the ripple alone.
    waterBounds.reset();
    parts.ripple->Owner().SetActive(false);
    parts.waterDroplets->Play();
}

void CharEffectsHandler::UpdateWaterEffectTransparency(engine::Vec3 characterPosition) {
    if (!waterBounds) {
        return;
    }
    constexpr float VISIBLE_SHARE = 0.9f;
    // In water 10 wide the reach is 0.9 * 10 / 2 = 4.5. The ripple is opaque in the centre, half
    // transparent at a distance of 2.25 and gone from 4.5 on, a little before the edge.
    const float reach = VISIBLE_SHARE * waterBounds->Size().x / 2;
    const float distance = glm::distance(characterPosition, waterBounds->Centre());
    // Water without width would lead to a division by zero, so its ripple is simply invisible.
    parts.ripple->color.a = reach > 0 ? engine::Clamp01(1 - distance / reach) : 0;
}

}  // namespace HubArea
