/*
 * Loads the capsules of an area, brings older or unchecked data into today's form and writes the
 * whole container back on changes. Pets and clothes lie in separate lists under one key, so a save
 * for one of them writes both.
 */
#include "game/SavedData/AreaInventory.h"

#include "game/Enums/ClothType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/SavedRecords.h"
#include "game/Utils/CharDataValidator.h"
#include "game/Utils/CollectionExtensions.h"

namespace SavedData {

namespace {

constexpr const char* INVENTORY_CAPSULES = "InventoryCapsules";
constexpr const char* IS_POMBITS_DATA_CONVERTED = "IsPombitsDataConverted";

// The first versions stored nothing but a list of kinds.
bool IsOldForm(const std::string& text) {
    return text.starts_with('[');
}

}  // namespace

AreaInventory::AreaInventory(HubAreaType area, bool isValidated) : DataManagerBase(area) {
    const std::string key = GetSaveKey(INVENTORY_CAPSULES);
    const bool isConverted = GetBool(GetSaveKey(IS_POMBITS_DATA_CONVERTED));
    // The text itself tells the form, not the flag. A list of two kinds becomes two capsules with
    // 0 beside the kind, and the list of clothes stays empty.
    if (IsOldForm(Varnholt::SavedData::GetJSON(key))) {
        for (PombitType type : GetFromPropertyJson<std::vector<PombitType>>(key)) {
            capsules.capsulesData.push_back({type, 0});
        }
    } else {
        capsules = GetFromJson<InventoryCapsuleDataContainer>(key);
    }
    // Kinds are repaired after either way of loading, so converted capsules pass through here too.
    if (!isValidated) {
        for (InventoryCapsuleData& capsule : capsules.capsulesData) {
            capsule.type = Utils::GetFixedType(capsule.type);
        }
    }
    if (!isValidated || !isConverted) {
        Save();
        // The flag follows the data. If the game ends between the two writes, the next start finds
        // the new form, and at worst saves it once more.
        SetBool(GetSaveKey(IS_POMBITS_DATA_CONVERTED), true);
    }
}

void AreaInventory::Add(const InventoryCapsuleData& capsule) {
    capsules.capsulesData.push_back(capsule);
    Save();
}

void AreaInventory::Add(const InventoryClothCapsuleData& capsule) {
    capsules.clothCapsulesData.push_back(capsule);
    Save();
}

bool AreaInventory::Remove(const InventoryCapsuleData& capsule) {
    // The result is kept until after the save, which runs even when nothing was equal.
    const bool isThere = Utils::RemoveOne(capsules.capsulesData, capsule);
    Save();
    return isThere;
}

bool AreaInventory::Remove(const InventoryClothCapsuleData& capsule) {
    const bool isThere = Utils::RemoveOne(capsules.clothCapsulesData, capsule);
    Save();
    return isThere;
}

void AreaInventory::ForgetStrangers() {
    // Judged by the list of pets of this area; capsules with clothes are left alone.
    const auto isStranger = [this](const InventoryCapsuleData& capsule) {
        return !Utils::Contains(AreaPombits(hubType), capsule.type);
    };
    if (std::erase_if(capsules.capsulesData, isStranger) > 0) {
        Save();
    }
}

void AreaInventory::SkipInventoryTimers() {
    // Clothes are not touched. The zeros stay in memory until some later change saves the
    // container, and then they are stored with it.
    for (InventoryCapsuleData& capsule : capsules.capsulesData) {
        capsule.timer = 0;
    }
}

void AreaInventory::Save() const {
    SetAsJson(GetSaveKey(INVENTORY_CAPSULES), capsules);
}

}  // namespace SavedData
