#pragma once

#include <string>
#include <vector>

#include "engine/base/Fields.h"

namespace SavedData {

struct UnlockedClothData {
    std::string type;  // the cloth's id
    int amount = 0;

    FIELDS(UnlockedClothData, engine::NoBase, type, amount)
};

struct UnlockedClothesContainer {
    std::vector<UnlockedClothData> clothesData;

    FIELDS(UnlockedClothesContainer, engine::NoBase, clothesData)
};

/// The player's wardrobe: how many pieces of each cloth nobody wears. A cloth that was ever owned stays
/// listed.
class DressUpSharedDataManager {
public:
    DressUpSharedDataManager();

    const std::vector<UnlockedClothData>& GetUnlockedClothes() const { return unlockedClothes.clothesData; }
    int GetAmount(const std::string& clothId) const;
    /// Whether the player has ever had one.
    bool IsKnown(const std::string& clothId) const;

    void AddClothToInventory(const std::string& clothId, int amount);
    void RemoveClothFromInventory(const std::string& clothId, int amount) {
        AddClothToInventory(clothId, -amount);
    }

private:
    UnlockedClothesContainer unlockedClothes;
};

}  // namespace SavedData
