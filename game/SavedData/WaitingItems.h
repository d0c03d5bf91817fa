#pragma once

#include <vector>

#include "game/Enums/ClothingCapsuleType.h"
#include "game/Enums/EnumsFwd.h"
#include "game/SavedData/DataManagerBase.h"

namespace SavedData {

struct ClothingCapsuleReward {
    ClothingCapsuleType capsuleType{};
    ClothType clothType{};

    FIELDS(ClothingCapsuleReward, engine::NoBase, capsuleType, clothType)
    friend bool operator==(const ClothingCapsuleReward&, const ClothingCapsuleReward&) = default;
};

struct ClothingCapsuleRewardsContainer {
    std::vector<ClothingCapsuleReward> capsuleRewards;

    FIELDS(ClothingCapsuleRewardsContainer, engine::NoBase, capsuleRewards)
};

/// Capsules and food that are the player's and still wait to be brought into an area. Each list holds one
/// element for each item. Transfers.h takes them out, one by one, as they arrive.
class WaitingItems : public DataManagerBase {
public:
    /// The name begins the keys: "ShopBag" for "ShopBagFood".
    WaitingItems(HubAreaType area, std::string name, bool isValidated);

    const std::vector<PombitType>& Capsules() const { return capsules; }
    const std::vector<FoodType>& Food() const { return food; }
    const std::vector<ClothingCapsuleReward>& Clothes() const { return clothes.capsuleRewards; }
    bool IsEmpty() const { return capsules.empty() && food.empty() && Clothes().empty(); }

    void AddCapsules(const std::vector<PombitType>& added);
    void AddFood(const std::vector<FoodType>& added);
    void AddClothes(const std::vector<ClothingCapsuleReward>& added);

    /// Pets that don't live in the area, of a damaged save.
    void ForgetStrangers();

    bool Holds(PombitType capsule) const;
    bool Holds(const ClothingCapsuleReward& cloth) const;
    /// Takes out one. False when there is none.
    bool Remove(PombitType capsule);
    bool Remove(FoodType foodType);
    bool Remove(const ClothingCapsuleReward& cloth);

private:
    void SaveCapsules() const;
    void SaveFood() const;
    void SaveClothes() const;

    std::string name;
    std::vector<PombitType> capsules;
    std::vector<FoodType> food;
    ClothingCapsuleRewardsContainer clothes;
};

}  // namespace SavedData
