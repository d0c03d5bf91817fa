#include "game/SkinManagement/DressUp/ClothLottery.h"

#include "engine/base/Log.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/Utils/CollectionExtensions.h"

namespace SkinManagement::ClothLottery {

using SavedData::ClothWeightData;
using SavedData::SavedDataManager;
using SavedData::UnlockedClothData;

namespace {

const UnlockedClothData* FindOwned(const ClothData& cloth) {
    const auto& owned = SavedDataManager::Instance().DressUpSharedData().GetUnlockedClothes();
    const auto found = std::ranges::find(owned, cloth.itemName, &UnlockedClothData::type);
    return found == owned.end() ? nullptr : &*found;
}

Clothes FindCandidates(ClothingCapsuleType capsule, ClothType type,
                       const ClothCategoryRelationsData& categories) {
    const auto filter = capsule == ClothingCapsuleType::Premium ? ClothDataFilterType::AreaThemed
                                                                : ClothDataFilterType::Shared;
    const ClothesDataContainer& offer = ClothesDataContainer::Current();
    Clothes candidates = offer.GetClothesDataOfType(type, filter);
    if (candidates.empty()) {
        for (const ClothType other : categories.GetClothesFromSameCategory(type)) {
            std::ranges::copy(offer.GetClothesDataOfType(other, filter), std::back_inserter(candidates));
        }
    }
    return candidates;
}

/// From 1 for a cloth that the player never had down to 0 for the one that he has most of.
std::vector<float> WeightsOf(const Clothes& clothes) {
    constexpr float GIVEN_AWAY = 0.5f;  // pieces that count when all are worn
    int most = 1;
    for (const UnlockedClothData& each :
         SavedDataManager::Instance().DressUpSharedData().GetUnlockedClothes()) {
        most = std::max(most, each.amount);
    }
    std::vector<float> weights;
    for (const auto& cloth : clothes) {
        const UnlockedClothData* owned = FindOwned(*cloth);
        const float amount = !owned ? 0 : owned->amount < 1 ? GIVEN_AWAY : static_cast<float>(owned->amount);
        weights.push_back(1 - amount / static_cast<float>(most));
    }
    return weights;
}

/// Offers one after the other with a chance of its weight. Whenever none was taken, all chances rise.
engine::AssetRef<ClothData> Draw(const Clothes& clothes) {
    constexpr float STEP = 0.1f;
    const std::vector<float> weights = WeightsOf(clothes);
    for (float total = 1;; total -= STEP) {
        for (size_t i = 0; i < clothes.size(); ++i) {
            if (engine::Random::Between(0, total) <= weights[i]) {
                return clothes[i];
            }
        }
    }
}

}  // namespace

std::vector<ClothWeightData> GetAvailableClothTypes(bool includeReserved) {
    SavedData::DressUpDataManagerBase& saved = SavedDataManager::Instance().DressUpData();
    if (includeReserved && !saved.GetReservedClothTypes().empty()) {
        return saved.GetReservedClothTypes();
    }
    std::vector<ClothWeightData> types;
    for (const auto& [type, clothes] :
         ClothesDataContainer::Current().GetClothesData(ClothDataFilterType::All)) {
        const auto missing =
            std::ranges::count_if(clothes, [](const auto& cloth) { return !FindOwned(*cloth); });
        if (!clothes.empty()) {
            types.push_back({type, static_cast<float>(missing) / static_cast<float>(clothes.size())});
        }
    }
    Utils::Shuffle(types);
    std::ranges::stable_sort(types, std::greater(), &ClothWeightData::weight);
    if (includeReserved) {
        saved.SetReservedClothTypes(types);
    }
    return types;
}

engine::AssetRef<ClothData> GetAvailableClothData(ClothingCapsuleType capsule, ClothType type,
                                                  const ClothCategoryRelationsData& categories) {
    const Clothes candidates = FindCandidates(capsule, type, categories);
    if (candidates.empty()) {
        engine::LogError("Failed to retrieve available cloth data from existing clothes list!");
        return nullptr;
    }
    return Draw(Utils::GetShuffledCopy(candidates));
}

}  // namespace SkinManagement::ClothLottery
