#pragma once

#include <memory>

#include "game/Sound/Data/CharacterSounds.h"

namespace Effects {
class HubAreaEffectManager;
}

namespace HubArea {

class GridSystem;
class OccupiableObjectsMediator;
class PombitsManager;
class PremiumFoodEffectsData;
class TalkBubbleData;

/// What the pets of an area have in common. The pet manager owns it and hands it to each of them.
struct CharServices {
    PombitsManager& pombitsManager;
    GridSystem& gridSystem;
    OccupiableObjectsMediator& occupiableObjectsMediator;
    Effects::HubAreaEffectManager& effects;
    engine::AssetRef<const Sound::CharacterSoundsPackData> sounds;
    engine::AssetRef<TalkBubbleData> talkBubbleData;
    engine::AssetRef<PremiumFoodEffectsData> foodEffectsData;
};

}  // namespace HubArea
