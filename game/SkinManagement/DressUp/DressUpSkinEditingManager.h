#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"

namespace SkinManagement {

using SavedData::EquipedClothes;

/// Dresses one pet, which shows every change at once. Nothing is stored before SaveClothes or the end.
class DressUpSkinEditingManager {
public:
    /// Dresses the skeleton in the pet's saved outfit, which must exist.
    DressUpSkinEditingManager(Utils::CharacterMetadata pet, engine::SkeletonRenderer& skeleton);

    /// What the pet wears now.
    const EquipedClothes& SelectedClothes() const { return selectedClothes; }
    /// How many pieces of a cloth are left in the wardrobe, with what the pet tries on taken out.
    int AmountLeft(const std::string& clothId) const;

    /// Puts a cloth on and gives what had to come off for it.
    EquipedClothes AddItem(const ClothData& cloth);
    /// False when the pet wears nothing of this type.
    bool TryRemoveItem(ClothType type);
    void RemoveAllItems();

    /// Stores the outfit together with what is left in the wardrobe. The pet may be dressed further.
    void SaveClothes();
    /// The same at the end: a pet that wears nothing has no outfit any more.
    void SaveSkinData();

private:
    EquipedClothes TakeOffWhatIsInTheWay(ClothType type);

    const Utils::CharacterMetadata pet;
    DressUpSkinsManager& skins;
    engine::Ref<engine::SkeletonRenderer> skeleton;
    SkinPtr selectedSkin;  // none for a pet whose kind has no skin any more
    EquipedClothes savedClothes;
    EquipedClothes selectedClothes;
};

}  // namespace SkinManagement
