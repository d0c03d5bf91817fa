#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/effects/ParticleSystem.h"
#include "game/Enums/Directions.h"
#include "game/Enums/ItemTypes.h"

namespace Effects {

using namespace Enums;

/// The shine around a glow stick in a pet's hand, in the colour of the stick.
class GlowstickEffect : public engine::Component {
public:
    /// The hand that it belongs to.
    Directions Direction() const { return direction; }
    bool IsActivated() const { return isActivated; }
    const engine::OrderedMap<ItemTypes, engine::Color>& ColorMap() const { return colors; }

    /// Takes on the colour of the item. Nothing happens for one that does not glow.
    void TryActivate(ItemTypes item);
    void PlayEffect() { particles->Play(); }
    void StopEffect();

    FIELDS(GlowstickEffect, engine::Component, direction, colors, particles)

private:
    Directions direction{};
    engine::OrderedMap<ItemTypes, engine::Color> colors;
    engine::Ref<engine::ParticleSystem> particles;
    bool isActivated = false;
};

}  // namespace Effects
