/*
 * Keeps the wardrobe that all areas share, under a key without an area, and writes it at every
 * change of an amount.
 */
#include "game/SavedData/DressUpSharedDataManager.h"

#include "game/SavedData/AccumulativeDataContainer.h"
#include "game/SavedData/SavedDataHelper.h"
#include "game/SavedData/SavedRecords.h"

namespace SavedData {

namespace {

constexpr const char* UNLOCKED_CLOTHES = "UnlockedClothes";

}  // namespace

DressUpSharedDataManager::DressUpSharedDataManager()
    : unlockedClothes(GetFromJson<UnlockedClothesContainer>(UNLOCKED_CLOTHES)) {}

int DressUpSharedDataManager::GetAmount(const std::string& clothId) const {
    return AmountOfType(unlockedClothes.clothesData, clothId);
}

bool DressUpSharedDataManager::IsKnown(const std::string& clothId) const {
    // Looks for the entry itself, since an amount of 0 also belongs to a cloth whose pieces are
    // all being worn.
    return std::ranges::find(unlockedClothes.clothesData, clothId, &UnlockedClothData::type) !=
           unlockedClothes.clothesData.end();
}

void DressUpSharedDataManager::AddClothToInventory(const std::string& clothId, int amount) {
    // Removal arrives here as a negative amount. Keep leaves an entry that falls to 0 in the list,
    // which IsKnown relies on.
    UpdateAmountOfType(unlockedClothes.clothesData, clothId, amount, EmptyEntries::Keep);
    SetAsJson(UNLOCKED_CLOTHES, unlockedClothes);
}

}  // namespace SavedData
