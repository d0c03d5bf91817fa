#pragma once

#include "game/HubArea/Data/FoodItemsData.h"
#include "game/HubArea/House/HouseController.h"
#include "game/HubArea/UI/BarsManager.h"

namespace HubArea::ClawRewards {

/// The parts of the hub that take in what a container brings.
struct RewardServices {
    engine::Ref<BarsManager> barsManager;
    engine::Ref<Effects::HubAreaEffectManager> fxManager;
    engine::Ref<House::HouseController> house;
    engine::AssetRef<FoodItemsData> foodItemsData;
};

}  // namespace HubArea::ClawRewards
