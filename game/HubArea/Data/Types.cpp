/*
 * Makes the hub's data assets known to the engine's type registry, in one call under the name
 * HubArea. The tutorials' data is registered here too, though it lives in another folder.
 */
#include "engine/content/Types.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Data/DailyRewardsDataHolder.h"
#include "game/HubArea/Data/FoodItemsData.h"
#include "game/HubArea/Data/HubDataHolder.h"
#include "game/HubArea/Data/MatchSchemeData.h"
#include "game/HubArea/Data/OccupiableObjectData.h"
#include "game/HubArea/Data/PremiumFoodEffectsData.h"
#include "game/HubArea/Data/SpotsDataHolder.h"
#include "game/HubArea/Data/TradingItemsDataHolder.h"
#include "game/HubArea/Tutorials/HubTutorialsData.h"
#include "game/HubArea/Types.h"

void HubArea::RegisterDataTypes() {
    using engine::Types::Register;
    // Structs that are held inside these assets, such as FoodData or SpotData, are not listed.
    Register<HubDataHolder, HatchTimesData, EnergyAccumulationDataHolder, ToyDataVariantHolder,
             SpotsDataHolder, MatchSchemeData, FoodItemsData, DailyRewardsDataHolder, TradingItemsDataHolder,
             OccupiableObjectData, PremiumFoodEffectsData, HubTutorialsData>("HubArea");
}
