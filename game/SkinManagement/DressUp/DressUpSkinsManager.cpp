/*
 * Builds the skins of dressed pets and keeps them by outfit id. GetCustomizationSkin copies the
 * default skin of the pet's kind, and Dress adds the clothes of the saved outfit. A cloth is made
 * into an item skin when it is first needed, and AddItem adds that to a pet's skin, so pets in the
 * same cloth share its attachments. Kept skins are changed in place; saving an outfit does not
 * build them again.
 */
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"

#include "engine/base/Log.h"
#include "framework/Base/SavedData.h"
#include "game/Enums/ClothType.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"

namespace SkinManagement {

DressUpSkinsManager& DressUpSkinsManager::Of(CharType form) {
    using engine::Assets::Open;
    static const auto& adults = *new auto(Open<DressUpSkinsManager>("data/skins/AdultSkinsManager"));
    static const auto& blobs = *new auto(Open<DressUpSkinsManager>("data/skins/BlobSkinsManager"));
    return form == CharType::Adult ? *adults : *blobs;
}

void DressUpSkinsManager::OnLoaded() {
    // Another game counts its outfits from the beginning.
    Varnholt::SavedData::Replaced().Subscribe(this, [this] { customizationSkins.clear(); });
}

SkinPtr DressUpSkinsManager::GetAnySkin(const Utils::CharacterMetadata& pet) {
    return pet.skinId.empty() ? GetDefaultSkin(pet.pombitType) : GetCustomizationSkin(pet.skinId);
}

// An id that cannot be read, or a kind without a skin, gives null. This is not kept, so the next
// call tries again.
SkinPtr DressUpSkinsManager::GetCustomizationSkin(const std::string& clothSetId) {
    if (const auto known = customizationSkins.find(clothSetId); known != customizationSkins.end()) {
        return known->second;
    }
    const auto pet = SavedData::DressUpDataManagerBase::TryParseData(clothSetId);
    const SkinPtr base = pet ? GetDefaultSkin(pet->pombitType) : nullptr;
    if (!base) {
        return nullptr;
    }
    const auto skin = std::make_shared<engine::Skin>(clothSetId);
    skin->Add(*base);
    Dress(*skin, clothSetId);
    customizationSkins[clothSetId] = skin;
    return skin;
}

void DressUpSkinsManager::Dress(engine::Skin& skin, const std::string& clothSetId) {
    const auto& outfits = SavedData::SavedDataManager::Instance().DressUpData();
    const std::vector<std::string> known = outfits.GetClothSetIds(characterType);
    if (std::ranges::find(known, clothSetId) == known.end()) {
        return;  // the outfit was taken apart while its pet is still there
    }
    for (const auto& [type, name] : outfits.GetClothData(characterType, clothSetId)) {
        if (const auto cloth = ClothesDataContainer::Current().GetItemData(type, name)) {
            AddItem(skin, *cloth);
        } else {
            engine::LogWarning("Item data not found: {}. Skin: {}. Ignoring.", name, clothSetId);
        }
    }
}

Skins DressUpSkinsManager::GetAllLoadedSkins(const std::vector<PombitType>& kinds) {
    Skins skins = GetDefaultSkins(kinds);
    const auto& outfits = SavedData::SavedDataManager::Instance().DressUpData();
    for (const auto& [kind, pets] : outfits.GetClothSetsDataCopy(characterType)) {
        if (std::ranges::find(kinds, kind) != kinds.end()) {
            for (const Utils::CharacterMetadata& pet : pets) {
                skins.push_back(GetCustomizationSkin(pet.skinId));
            }
        }
    }
    // GetCustomizationSkin may have given null for some pets; callers get only real skins.
    std::erase(skins, nullptr);
    return skins;
}

SkinPtr DressUpSkinsManager::CreateSkinWith(const engine::Skin& look, const ClothData& cloth) {
    const auto skin = std::make_shared<engine::Skin>(cloth.itemName);
    skin->Add(look);
    // The look does not tell which clothes it wears, so every type is tried. A type goes only if
    // the new cloth covers all its parts: if a dress covers Shirt and Legs and shorts only Legs,
    // the dress stays. IsSameSlot is asked too, since IsHiddenBy is also true of a type with an
    // empty list of parts.
    for (const auto& type : engine::EnumMembers<ClothType>()) {
        // A dress that nobody wears would take the shirt along when shorts come.
        if (IsSameSlot(type.value, cloth.type) && clothSlots->IsHiddenBy(type.value, cloth.type)) {
            RemoveItem(*skin, type.value);
        }
    }
    AddItem(*skin, cloth);
    return skin;
}

void DressUpSkinsManager::AddItem(engine::Skin& skin, const ClothData& cloth) {
    SkinPtr& item = itemSkins[cloth.itemName];
    if (!item) {
        item = CreateItemSkin(cloth);
    }
    skin.Add(*item);
}

// Goes by the places of the type, so the caller need not know which cloth lies there.
void DressUpSkinsManager::RemoveItem(engine::Skin& skin, ClothType type) const {
    if (const SkinPtr places = FindSkin(engine::NameOf(type))) {
        skin.Remove(*places);
    }
}

void DressUpSkinsManager::ClearUnusedItemSkins() {
    // A count of 1 means that only the item skin itself holds the attachment. A single one still
    // in use keeps the whole item skin; an item skin without entries goes too.
    std::erase_if(itemSkins, [](const auto& each) {
        return std::ranges::all_of(each.second->Entries(), [](const engine::Skin::Entry& entry) {
            return entry.attachment.use_count() == 1;
        });
    });
}

// The skeleton has a skin for each type of clothes. Its places wait for the pictures of a cloth, in their
// order.
SkinPtr DressUpSkinsManager::CreateItemSkin(const ClothData& cloth) const {
    auto item = std::make_shared<engine::Skin>(cloth.itemName);
    const SkinPtr places = FindSkin(engine::NameOf(cloth.type));
    // One material for each path, so that places with the same picture share its texture and it is
    // loaded once.
    std::unordered_map<std::string, std::shared_ptr<engine::Material>> materials;
    // Picture i belongs to place i, and the shorter list sets the end: 5 places and 3 pictures
    // fill the first 3. A picture that cannot be loaded leaves its own place out and shifts no
    // other.
    for (size_t i = 0; places && i < std::min(places->Entries().size(), cloth.itemAssetPaths.size()); ++i) {
        const std::string& path = cloth.itemAssetPaths[i];
        auto& material = materials[path];
        if (!material) {
            // The path serves as the name, by which the loader can find the picture again after
            // letting it go.
            material = std::make_shared<engine::Material>(path, nullptr);
            material->texture = engine::Assets::Load<engine::Texture>(TextureLoader().FindPath(*material));
        }
        if (material->texture) {
            const engine::Skin::Entry& place = places->Entries()[i];
            item->Set(place.slot, place.name, place.attachment->WithPicture(material));
        }
    }
    return item;
}

}  // namespace SkinManagement
