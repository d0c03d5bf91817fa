/*
 * Gathers the clothes that an area offers and finds them by type, name and origin. Of and Current
 * give the container of an area; GetClothesData and GetItemData both go through
 * GetClothesDataOfType, which joins the shared list with the area's own.
 */
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"

#include "game/Enums/ClothType.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace SkinManagement {

const ClothesDataContainer& ClothesDataContainer::Of(HubAreaType area) {
    // Kept for the whole run, since every look at a cloth needs them.
    static auto& containers = *new engine::OrderedMap<HubAreaType, engine::AssetRef<ClothesDataContainer>>;
    // A reference into the map, so that what is loaded below stays there. An area without its file
    // stays null and is looked for again at the next call.
    engine::AssetRef<ClothesDataContainer>& container = containers[area];
    if (!container) {
        container = engine::Assets::Load<ClothesDataContainer>("bundles/dress_up_items_data/" +
                                                               engine::NameOf(area) + "ClothesDataContainer");
    }
    // Its shared list is empty but not null, so the methods below work on it as on a loaded one.
    static const ClothesDataContainer none;
    return container ? *container : none;
}

const ClothesDataContainer& ClothesDataContainer::Current() {
    return Of(SavedData::SavedDataManager::Instance().PlayerData().CurrentArea());
}

engine::OrderedMap<ClothType, Clothes> ClothesDataContainer::GetClothesData(
    ClothDataFilterType filter) const {
    engine::OrderedMap<ClothType, Clothes> clothes;
    for (const auto& type : engine::EnumMembers<ClothType>()) {
        clothes.Set(type.value, GetClothesDataOfType(type.value, filter));
    }
    return clothes;
}

// Shared clothes come before those of the area. GetItemData takes the first match, so of two with
// the same type and name the shared one wins.
Clothes ClothesDataContainer::GetClothesDataOfType(ClothType type, ClothDataFilterType filter) const {
    Clothes found;
    const auto isOfType = [type](const auto& cloth) { return cloth->type == type; };
    if (filter != ClothDataFilterType::AreaThemed) {
        std::ranges::copy_if(sharedClothes->clothes, std::back_inserter(found), isOfType);
    }
    if (filter != ClothDataFilterType::Shared) {
        std::ranges::copy_if(areaThemedClothes, std::back_inserter(found), isOfType);
    }
    return found;
}

engine::AssetRef<ClothData> ClothesDataContainer::GetItemData(ClothType type,
                                                              const std::string& itemName) const {
    for (const auto& cloth : GetClothesDataOfType(type, ClothDataFilterType::All)) {
        if (cloth->itemName == itemName) {
            return cloth;
        }
    }
    return nullptr;
}

// Goes by address: a copy with the same name and type does not count as shared.
bool ClothesDataContainer::IsClothShared(const ClothData& cloth) const {
    return std::ranges::any_of(sharedClothes->clothes,
                               [&](const auto& each) { return each.get() == &cloth; });
}

}  // namespace SkinManagement
