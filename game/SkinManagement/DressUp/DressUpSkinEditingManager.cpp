/*
 * Lets one pet try clothes on and keeps the list of selected clothes in step with the pet's skin,
 * beside the outfit that was saved last. AddItem and TryRemoveItem change the list and the skin
 * together; the skin is the very one that DressUpSkinsManager keeps, so it changes in place.
 * SaveClothes makes the selected clothes the saved ones. SaveSkinData comes last, since it may
 * take the pet's skin away.
 */
#include "game/SkinManagement/DressUp/DressUpSkinEditingManager.h"

#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/TempDataManager.h"

namespace SkinManagement {

using SavedData::SavedDataManager;

// Members are set in the order of their declaration. The pet comes first, as the others read it
// after dressedPet has been moved from.
DressUpSkinEditingManager::DressUpSkinEditingManager(Utils::CharacterMetadata dressedPet,
                                                     engine::SkeletonRenderer& renderer)
    : pet(std::move(dressedPet)),
      skins(DressUpSkinsManager::Of(pet.characterType)),
      skeleton(renderer),
      selectedSkin(skins.GetCustomizationSkin(pet.skinId)),
      savedClothes(SavedDataManager::Instance().DressUpData().GetClothData(pet.characterType, pet.skinId)),
      selectedClothes(savedClothes) {
    if (selectedSkin) {
        skeleton->GetSkeleton().SetSkin(selectedSkin);
    }
}

// The stored amount goes by the saved outfit, so a piece worn there is given back and one worn now
// is taken out. With 2 stored, a cloth newly tried on leaves 2 + 0 - 1 = 1, and a saved one taken
// off leaves 2 + 1 - 0 = 3.
int DressUpSkinEditingManager::AmountLeft(const std::string& clothId) const {
    const auto isWorn = [&](const EquipedClothes& clothes) {
        return std::ranges::any_of(clothes, [&](const auto& each) { return each.second == clothId; });
    };
    return SavedDataManager::Instance().DressUpSharedData().GetAmount(clothId) + isWorn(savedClothes) -
           isWorn(selectedClothes);
}

EquipedClothes DressUpSkinEditingManager::AddItem(const ClothData& cloth) {
    const EquipedClothes displaced = TakeOffWhatIsInTheWay(cloth.type);
    selectedClothes.Set(cloth.type, cloth.itemName);
    if (selectedSkin) {
        skins.AddItem(*selectedSkin, cloth);
    }
    return displaced;
}

EquipedClothes DressUpSkinEditingManager::TakeOffWhatIsInTheWay(ClothType type) {
    EquipedClothes displaced;
    // A copy, as TryRemoveItem erases from selectedClothes and would upset the loop.
    const EquipedClothes worn = selectedClothes;
    for (const auto& [wornType, name] : worn) {
        if (skins.IsSameSlot(wornType, type)) {
            displaced.Set(wornType, name);
            TryRemoveItem(wornType);
        }
    }
    return displaced;
}

bool DressUpSkinEditingManager::TryRemoveItem(ClothType type) {
    if (!selectedClothes.Erase(type)) {
        return false;
    }
    if (selectedSkin) {
        skins.RemoveItem(*selectedSkin, type);
    }
    return true;
}

void DressUpSkinEditingManager::RemoveAllItems() {
    const EquipedClothes worn = selectedClothes;
    for (const auto& [type, name] : worn) {
        TryRemoveItem(type);
    }
}

void DressUpSkinEditingManager::SaveClothes() {
    SavedDataManager::Instance().DressUpData().SaveOutfit(pet.characterType, pet.skinId, selectedClothes);
    savedClothes = selectedClothes;
}

void DressUpSkinEditingManager::SaveSkinData() {
    auto& showOff = Utils::TempDataManager::Instance().characterDressUpShowOffData;
    SaveClothes();
    if (selectedClothes.IsEmpty()) {
        SavedDataManager::Instance().DressUpData().RemoveSet(pet.characterType, pet.skinId);
        // The skeleton changes to the plain skin before the pet's own is forgotten.
        skeleton->GetSkeleton().SetSkin(skins.GetDefaultSkin(pet.pombitType));
        skins.RemoveCustomizationSkin(pet.skinId);
        showOff.reset();
    } else {
        showOff = pet;
    }
    // Comes last, when the clothes that were taken off are no longer in this pet's skin.
    skins.ClearUnusedItemSkins();
}

}  // namespace SkinManagement
