/*
 * Tints the particles and shows the object for items found in the colour map; starting the
 * particles is left to PlayEffect.
 */
#include "game/Effects/GlowstickEffect.h"

namespace Effects {

void GlowstickEffect::TryActivate(ItemTypes item) {
    if (const engine::Color* color = colors.Find(item)) {
        particles->color = *color;
        Owner().SetActive(true);
        isActivated = true;
    }
}

void GlowstickEffect::StopEffect() {
    particles->Stop();
    Owner().SetActive(false);
    isActivated = false;
}

}  // namespace Effects
