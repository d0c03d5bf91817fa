/*
 * Switches a pet on and dresses it, starting from its default skin and putting the clothes of its
 * last saved set on top.
 */
#include "game/Map/Resident.h"

#include "game/Enums/ClothType.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"

namespace Map {

using Enums::CharType;

void Resident::MoveIn(Enums::HubAreaType area) {
    Owner().SetActive(true);
    auto& skins = SkinManagement::DressUpSkinsManager::Of(CharType::Adult);
    SkinManagement::SkinPtr look = skins.GetDefaultSkin(type);
    const auto& wardrobe = SavedData::SavedDataManager::Instance().DressUpData(area);
    const auto dressed = wardrobe.GetClothSetsDataCopy(CharType::Adult).Get(type);
    // Without a default skin or a saved set it stays as it is, though already switched on.
    if (!look || dressed.empty()) {
        return;
    }
    // The player may have come from another area, so the looks of its pets are of no use here.
    for (const auto& [place, name] : wardrobe.GetClothData(CharType::Adult, dressed.back().skinId)) {
        // Every cloth goes onto the look made so far; a name that the area's clothes don't have is
        // passed over and the rest still count.
        if (const auto cloth = SkinManagement::ClothesDataContainer::Of(area).GetItemData(place, name)) {
            look = skins.CreateSkinWith(*look, *cloth);
        }
    }
    figure->GetSkeleton().SetSkin(look);
}

}  // namespace Map
