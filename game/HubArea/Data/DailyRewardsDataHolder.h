#pragma once

#include <string>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/draw/Texture.h"
#include "game/Enums/ClawType.h"
#include "game/Enums/ClothingCapsuleType.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubAreaType.h"

namespace HubArea {

using namespace Enums;

enum class RewardType { CharacterCapsule, ClothCapsule, Coins, Materials, Food, ClawPowerUp, GrandPrize };
ENUM_NAMES(RewardType, CharacterCapsule, ClothCapsule, Coins, Materials, Food, ClawPowerUp, GrandPrize)

/// The reward of one day. Its type tells which of the last fields count; what a grand prize holds is drawn
/// when it is taken.
struct DailyRewardDataBase {
    RewardType type{};
    std::string title;                       // on its button
    engine::AssetRef<engine::Texture> icon;  // none where the reward itself is shown
    engine::Vec2 iconSize{};
    int amount = 1;  // of coins or materials

    PombitType pombitType{};
    HubAreaType hubAreaType{};  // where the pet belongs
    ClothingCapsuleType capsuleType{};
    ClothType clothType{};
    std::vector<FoodType> foodTypes;
    ClawType powerUpType{};

    /// How many things it is.
    int Amount() const { return type == RewardType::Food ? static_cast<int>(foodTypes.size()) : amount; }

    FIELDS(DailyRewardDataBase, engine::NoBase, type, title, icon, iconSize, amount, pombitType, hubAreaType,
           capsuleType, clothType, foodTypes, powerUpType)
};

/// The rewards of an area, one for each day of a week.
class DailyRewardsDataHolder : public engine::DataAsset {
public:
    std::vector<DailyRewardDataBase> firstTimeRewards;
    std::vector<DailyRewardDataBase> endlessRewards;  // every week after the first

    FIELDS(DailyRewardsDataHolder, engine::DataAsset, firstTimeRewards, endlessRewards)
};

}  // namespace HubArea
