#include "game/SavedData/DressUpSharedDataManager.h"

#include "game/SavedData/AccumulativeDataContainer.h"
#include "game/SavedData/SavedDataHelper.h"

namespace SavedData {

namespace {

constexpr const char* UNLOCKED_CLOTHES = "UnlockedClothes";

}  // namespace

DressUpSharedDataManager::DressUpSharedDataManager()
    : unlockedClothes(GetFromJson<UnlockedClothesContainer>(UNLOCKED_CLOTHES)) {}

int DressUpSharedDataManager::GetAmount(const std::string& clothId) const {
    const auto found = std::ranges::find(unlockedClothes.clothesData, clothId, &UnlockedClothData::type);
    return found == unlockedClothes.clothesData.end() ? 0 : found->amount;
}

void DressUpSharedDataManager::AddClothToInventory(const std::string& clothId, int amount) {
    IncreaseClothAmountAndDontSave(clothId, amount);
    SaveUnlockedClothes();
}

void DressUpSharedDataManager::IncreaseClothAmountAndDontSave(const std::string& clothId, int amount) {
    UpdateAmountOfType(unlockedClothes.clothesData, clothId, amount, EmptyEntries::Keep);
}

void DressUpSharedDataManager::SaveUnlockedClothes() const {
    SetAsJson(UNLOCKED_CLOTHES, unlockedClothes);
}

}  // namespace SavedData
