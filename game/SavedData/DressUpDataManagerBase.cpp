/*
 * Keeps the outfits of an area's adults and blobs in two maps by set id, and the clothes reserved
 * for the claw game in a list. SaveOutfit moves clothes between a set and the shared wardrobe, so
 * each change of clothes has to go through it for the two to agree. Ids come from counters that
 * start over with each load, so they must not be stored beyond the run.
 */
#include "game/SavedData/DressUpDataManagerBase.h"

#include <charconv>

#include "game/Enums/ClothType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/SavedRecords.h"

namespace SavedData {

namespace {

constexpr const char* ADULT_CLOTH_SETS = "AdultClothSets";
constexpr const char* BLOB_CLOTH_SETS = "BlobClothSets";
constexpr const char* RESERVED_CLOTH_TYPES = "ReservedClothTypes";

// The whole text must be a number that fits an int: "3" passes, while "3x", an empty text and an
// overflowing number fail.
bool IsInteger(std::string_view text) {
    int number = 0;
    const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    return error == std::errc() && end == text.end();
}

}  // namespace

DressUpDataManagerBase::DressUpDataManagerBase(HubAreaType area) : DataManagerBase(area) {
    // Read here and not in the initializer list: the counters are declared after the maps, so they
    // would not yet hold their -1 while the maps were being initialized.
    adultClothSets = ReadSets(ADULT_CLOTH_SETS, maxAdultId);
    blobClothSets = ReadSets(BLOB_CLOTH_SETS, maxBlobId);
    reservedClothesData = GetFromPropertyJson<ReservedClothesData>(GetSaveKey(RESERVED_CLOTH_TYPES));
}

DressUpDataManagerBase::Sets DressUpDataManagerBase::ReadSets(const char* key, int& maxId) const {
    Sets sets;
    for (ClothSetData& set : GetFromPropertyJson<ClothSetsListData>(GetSaveKey(key)).clothSetsList) {
        // The first set gets number 0. Numbers run on across kinds, so a saved Momo followed by a
        // Bibi become "Momo_0" and "Bibi_1".
        const std::string id = GetSerializedId(++maxId, set.pombitType);
        sets.Set(id, std::move(set));
    }
    return sets;
}

std::string DressUpDataManagerBase::GetSerializedId(int number, PombitType type) {
    return fmt::format("{}_{}", engine::NameOf(type), number);
}

std::optional<Utils::CharacterMetadata> DressUpDataManagerBase::TryParseData(const std::string& setId) {
    const size_t middle = setId.find('_');
    if (middle == std::string::npos || !IsInteger(std::string_view(setId).substr(middle + 1))) {
        return std::nullopt;
    }
    const auto type = engine::EnumFromName<PombitType>(setId.substr(0, middle));
    // An id does not say which form it belongs to, so the result always carries Blob. Whether such
    // a set exists is not checked either.
    return type ? std::optional(Utils::CharacterMetadata{*type, CharType::Blob, setId}) : std::nullopt;
}

std::vector<std::string> DressUpDataManagerBase::GetClothSetIds(CharType form) const {
    std::vector<std::string> ids;
    for (const auto& [id, set] : SetsOf(form)) {
        ids.push_back(id);
    }
    return ids;
}

const EquipedClothes& DressUpDataManagerBase::GetClothData(CharType form, const std::string& setId) const {
    return SetsOf(form).At(setId).equipedClothes;
}

std::vector<std::string> DressUpDataManagerBase::GetSetsData(CharType form, const SetFilter& filter) const {
    std::vector<std::string> clothes;
    for (const auto& [id, set] : SetsOf(form)) {
        if (!filter || filter(id, set.pombitType)) {
            for (const auto& [type, cloth] : set.equipedClothes) {
                clothes.push_back(cloth);
            }
        }
    }
    return clothes;
}

std::optional<Utils::CharacterMetadata> DressUpDataManagerBase::FindWearer(const std::string& clothId) const {
    // Adults are searched before blobs.
    for (const CharType form : {CharType::Adult, CharType::Blob}) {
        for (const auto& [id, set] : SetsOf(form)) {
            for (const auto& [type, cloth] : set.equipedClothes) {
                if (cloth == clothId) {
                    return Utils::CharacterMetadata{set.pombitType, form, id};
                }
            }
        }
    }
    return std::nullopt;
}

engine::OrderedMap<PombitType, std::vector<Utils::CharacterMetadata>>
DressUpDataManagerBase::GetClothSetsDataCopy(CharType form) const {
    engine::OrderedMap<PombitType, std::vector<Utils::CharacterMetadata>> pets;
    for (const auto& [id, set] : SetsOf(form)) {
        pets[set.pombitType].push_back({set.pombitType, form, id});
    }
    return pets;
}

std::string DressUpDataManagerBase::AddNewClothSet(PombitType type, CharType form) {
    int& maxId = form == CharType::Adult ? maxAdultId : maxBlobId;
    // The counter never goes down, so the id of a removed set is not given out again during this
    // run.
    const std::string id = GetSerializedId(++maxId, type);
    SetsOf(form).Set(id, {type, {}});
    return id;
}

void DressUpDataManagerBase::SaveOutfit(CharType form, const std::string& setId,
                                        const EquipedClothes& clothes) {
    ClothSetData* set = SetsOf(form).Find(setId);
    if (!set) {
        return;
    }
    DressUpSharedDataManager& wardrobe = SavedDataManager::Instance().DressUpSharedData();
    // The old clothes go back before the new ones are taken. A piece that is kept on then goes up
    // and down by one, even if the wardrobe held none of it.
    for (const auto& [type, cloth] : set->equipedClothes) {
        wardrobe.AddClothToInventory(cloth, 1);
    }
    for (const auto& [type, cloth] : clothes) {
        wardrobe.RemoveClothFromInventory(cloth, 1);
    }
    set->equipedClothes = clothes;
    SaveClothSets(form);
}

void DressUpDataManagerBase::RemoveSet(CharType form, const std::string& setId) {
    // Must come before Erase, or SaveOutfit would not find the set and its clothes would be lost.
    // It also writes the list, which leaves out the now empty set, so no further save is needed.
    SaveOutfit(form, setId, {});
    SetsOf(form).Erase(setId);
}

void DressUpDataManagerBase::SaveClothSets(CharType form) const {
    ClothSetsListData list;
    for (const auto& [id, set] : SetsOf(form)) {
        // Skipping bare sets shifts the numbers at the next start: if "Momo_0" wears nothing, the
        // dressed "Bibi_1" comes back as "Bibi_0".
        if (!set.equipedClothes.IsEmpty()) {
            list.clothSetsList.push_back(set);
        }
    }
    SetAsPropertyJson(GetSaveKey(form == CharType::Adult ? ADULT_CLOTH_SETS : BLOB_CLOTH_SETS), list);
}

void DressUpDataManagerBase::SetReservedClothTypes(std::vector<ClothWeightData> clothes) {
    reservedClothesData.reservedClothes = std::move(clothes);
    SetAsPropertyJson(GetSaveKey(RESERVED_CLOTH_TYPES), reservedClothesData);
}

void DressUpDataManagerBase::RemoveReservedClothTypes(const std::vector<ClothType>& types) {
    // Works on a copy, since the getter gives only a const reference; every entry of a named type
    // goes, and the setter stores the rest.
    std::vector<ClothWeightData> left = GetReservedClothTypes();
    std::erase_if(left, [&](const ClothWeightData& each) {
        return std::ranges::find(types, each.type) != types.end();
    });
    SetReservedClothTypes(std::move(left));
}

}  // namespace SavedData
