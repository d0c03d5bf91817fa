#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/content/DataAsset.h"
#include "engine/draw/Texture.h"
#include "game/Enums/EnumsFwd.h"

namespace HubArea {

/// What flies around a pet that has eaten a special food.
struct FoodEffectData {
    engine::AssetRef<engine::Texture> foodSprite;
    engine::Color auraColor;

    FIELDS(FoodEffectData, engine::NoBase, foodSprite, auraColor)
};

/// All special foods. The others have no effect.
class PremiumFoodEffectsData : public engine::DataAsset {
public:
    engine::OrderedMap<Enums::FoodType, FoodEffectData> foodEffects;

    FIELDS(PremiumFoodEffectsData, engine::DataAsset, foodEffects)
};

}  // namespace HubArea
