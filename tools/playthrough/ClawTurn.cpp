#include "tools/playthrough/ClawTurn.h"

#include <sstream>
#include <stdexcept>

#include "game/Enums/ClothType.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/TempDataManager.h"

namespace Playthrough {

using engine::EnumFromName;

namespace {

void AddPrize(SavedData::RewardsSavedDataManagerBase& rewards, const std::string& name, int count) {
    const auto times = static_cast<size_t>(count);
    const size_t slash = name.find('/');
    if (name == "Coins") {
        return rewards.AddCoinsToClawRewardsBox(count);
    }
    if (name == "Materials") {
        return rewards.AddMaterialsToClawRewardsBox(count);
    }
    if (const auto pet = EnumFromName<Enums::PombitType>(name)) {
        return rewards.clawRewardsBox.AddCapsules(std::vector(times, *pet));
    }
    if (const auto food = EnumFromName<Enums::FoodType>(name)) {
        return rewards.clawRewardsBox.AddFood(std::vector(times, *food));
    }
    const auto capsule = EnumFromName<Enums::ClothingCapsuleType>(name.substr(0, slash));
    const auto cloth = EnumFromName<Enums::ClothType>(name.substr(std::min(slash, name.size() - 1) + 1));
    if (!capsule || !cloth) {
        throw std::runtime_error("there is no prize " + name);
    }
    rewards.clawRewardsBox.AddClothes(std::vector(times, SavedData::ClothingCapsuleReward{*capsule, *cloth}));
}

}  // namespace

void PlayClawTurn(const std::string& prizes) {
    SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
    SavedData::AreaEnergy& energy = saved.HubData().energy;
    if (!energy.HasRegularEnergy()) {
        throw std::runtime_error("there is no energy for a turn");
    }
    energy.SetEnergy(energy.Energy() - 1);
    std::istringstream stream(prizes);
    for (std::string prize; std::getline(stream, prize, ',');) {
        const size_t star = prize.find('*');
        AddPrize(saved.RewardsData(), prize.substr(0, star),
                 star == std::string::npos ? 1 : std::stoi(prize.substr(star + 1)));
    }
    Utils::TempDataManager::Instance().hasReturnedFromClawGame = true;
    Utils::TempDataManager::Instance().hasPlayedClawGameThisSession = true;
}

}  // namespace Playthrough
