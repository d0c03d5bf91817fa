/*
 * Holds one area's waiting capsules, food and clothes, and stores each list under a key of its
 * own. Each change is made in memory first and then the whole list is written. Clothes go through
 * the plain JSON pair of functions and the other two through the property pair, so loading and
 * saving of a list must change together.
 */
#include "game/SavedData/WaitingItems.h"

#include "game/Enums/ClothType.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/SavedRecords.h"
#include "game/Utils/CharDataValidator.h"
#include "game/Utils/CollectionExtensions.h"

namespace SavedData {

namespace {

constexpr const char* CAPSULES = "Capsules";
constexpr const char* FOOD = "Food";
constexpr const char* CLOTHES = "Clothes";

template <class T>
void Append(std::vector<T>& list, const std::vector<T>& added) {
    list.insert(list.end(), added.begin(), added.end());
}

}  // namespace

// The parameter hides the member of the same name and has been moved from by the time the keys are
// built, hence this->name. The member must stay declared before the lists, since they need it to
// load.
WaitingItems::WaitingItems(HubAreaType area, std::string name, bool isValidated)
    : DataManagerBase(area),
      name(std::move(name)),
      capsules(GetFromPropertyJson<std::vector<PombitType>>(GetSaveKey(this->name + CAPSULES))),
      food(GetFromPropertyJson<std::vector<FoodType>>(GetSaveKey(this->name + FOOD))),
      clothes(GetFromJson<ClothingCapsuleRewardsContainer>(GetSaveKey(this->name + CLOTHES))) {
    // Only the capsules are repaired, and the result is stored at once. Food and clothes stay as
    // loaded.
    if (!isValidated) {
        capsules = Utils::GetFixedList(capsules);
        SaveCapsules();
    }
}

void WaitingItems::AddCapsules(const std::vector<PombitType>& added) {
    Append(capsules, added);
    SaveCapsules();
}

void WaitingItems::AddFood(const std::vector<FoodType>& added) {
    Append(food, added);
    SaveFood();
}

void WaitingItems::AddClothes(const std::vector<ClothingCapsuleReward>& added) {
    Append(clothes.capsuleRewards, added);
    SaveClothes();
}

void WaitingItems::ForgetStrangers() {
    const auto isStranger = [this](PombitType pet) { return !Utils::Contains(AreaPombits(hubType), pet); };
    // erase_if tells how many it took out, so a list without strangers is not written again.
    if (std::erase_if(capsules, isStranger) > 0) {
        SaveCapsules();
    }
}

bool WaitingItems::Holds(PombitType capsule) const {
    return Utils::Contains(capsules, capsule);
}

// Both the capsule type and the cloth must match; the same cloth in another type of capsule does
// not count.
bool WaitingItems::Holds(const ClothingCapsuleReward& cloth) const {
    return Utils::Contains(Clothes(), cloth);
}

// Of equal capsules only one goes: two Momo and one Lulu leave one Momo and one Lulu. The list is
// saved even when nothing was found.
bool WaitingItems::Remove(PombitType capsule) {
    const bool isThere = Utils::RemoveOne(capsules, capsule);
    SaveCapsules();
    return isThere;
}

bool WaitingItems::Remove(FoodType foodType) {
    const bool isThere = Utils::RemoveOne(food, foodType);
    SaveFood();
    return isThere;
}

bool WaitingItems::Remove(const ClothingCapsuleReward& cloth) {
    const bool isThere = Utils::RemoveOne(clothes.capsuleRewards, cloth);
    SaveClothes();
    return isThere;
}

void WaitingItems::SaveCapsules() const {
    SetAsPropertyJson(GetSaveKey(name + CAPSULES), capsules);
}
void WaitingItems::SaveFood() const {
    SetAsPropertyJson(GetSaveKey(name + FOOD), food);
}
void WaitingItems::SaveClothes() const {
    SetAsJson(GetSaveKey(name + CLOTHES), clothes);
}

}  // namespace SavedData
