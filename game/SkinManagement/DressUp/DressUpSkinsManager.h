#pragma once

#include "game/SavedData/ClothSetData.h"
#include "game/SkinManagement/CharSkinsManager.h"
#include "game/SkinManagement/DressUp/ClothData.h"
#include "game/SkinManagement/DressUp/ClothSlotsData.h"
#include "game/Utils/CharacterMetadata.h"

namespace SkinManagement {

/// The looks of grown pets or of babies, with their clothes. A dressed pet has a skin of its own: a copy of
/// its kind's, with the clothes of its saved outfit.
class DressUpSkinsManager : public CharSkinsManager {
public:
    static DressUpSkinsManager& Of(CharType form);

    /// Dressed or not, as the pet is.
    SkinPtr GetAnySkin(const Utils::CharacterMetadata& pet);
    /// The skin of a dressed pet, by the id of its outfit. None, with an error, when the kind has no skin.
    SkinPtr GetCustomizationSkin(const std::string& clothSetId);
    void RemoveCustomizationSkin(const std::string& clothSetId) { customizationSkins.erase(clothSetId); }
    Skins GetAllLoadedSkins(const std::vector<PombitType>& kinds) override;

    /// A look for a moment: the same with one more cloth, without what that hides.
    SkinPtr CreateSkinWith(const engine::Skin& look, const ClothData& cloth);

    /// Whoever shows the skin sees the change at once.
    void AddItem(engine::Skin& skin, const ClothData& cloth);
    void RemoveItem(engine::Skin& skin, ClothType type) const;
    /// Forgets the looks of clothes that were only tried on.
    void ClearUnusedItemSkins();
    /// Whether both cover a part of the body, so that they cannot be worn together.
    bool IsSameSlot(ClothType one, ClothType other) const { return clothSlots->IsSameSlot(one, other); }

    FIELDS(DressUpSkinsManager, CharSkinsManager, characterType, clothSlots)

private:
    void OnLoaded() override;
    void Dress(engine::Skin& skin, const std::string& clothSetId);
    SkinPtr CreateItemSkin(const ClothData& cloth) const;

    CharType characterType{};
    engine::AssetRef<ClothSlotsData> clothSlots;

    std::unordered_map<std::string, SkinPtr> customizationSkins;  // by the ids of outfits
    std::unordered_map<std::string, SkinPtr> itemSkins;  // of single clothes, shared by all who wear them
};

}  // namespace SkinManagement
