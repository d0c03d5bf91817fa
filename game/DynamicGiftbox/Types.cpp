/*
 * Registers the gift box and its opening particles under the module's name for use in content.
 */
#include "game/DynamicGiftbox/Types.h"

#include "engine/content/Types.h"
#include "game/DynamicGiftbox/GiftBoxOpenParticles.h"
#include "game/DynamicGiftbox/GiftBoxVisual.h"

void DynamicGiftbox::RegisterTypes() {
    engine::Types::Register<GiftBoxVisual, GiftBoxOpenParticles>("DynamicGiftbox");
}
