#pragma once

#include <functional>
#include <optional>

#include "game/SavedData/ClothSetData.h"
#include "game/SavedData/DataManagerBase.h"
#include "game/Utils/CharacterMetadata.h"

namespace SavedData {

/// The outfits of an area's pets, and the clothes that its claw game is going to bring. A pet names its
/// outfit by a set id, "Momo_3". Ids are given anew at every start, by the place in the saved list.
class DressUpDataManagerBase : public DataManagerBase {
public:
    explicit DressUpDataManagerBase(HubAreaType area);

    static std::string GetSerializedId(int number, PombitType type);
    /// The pet that an id speaks of; nothing for a text that is no set id.
    static std::optional<Utils::CharacterMetadata> TryParseData(const std::string& setId);

    std::vector<std::string> GetClothSetIds(CharType form) const;
    /// Throws for an id that does not exist.
    const EquipedClothes& GetClothData(CharType form, const std::string& setId) const;
    /// The ids of all clothes worn in the sets that the filter lets through.
    using SetFilter = std::function<bool(const std::string& setId, PombitType type)>;
    std::vector<std::string> GetSetsData(CharType form, const SetFilter& filter = {}) const;
    /// The first pet that wears this cloth.
    std::optional<Utils::CharacterMetadata> FindWearer(const std::string& clothId) const;
    /// The dressed pets of each kind; the set that was made last stands last.
    engine::OrderedMap<PombitType, std::vector<Utils::CharacterMetadata>> GetClothSetsDataCopy(
        CharType form) const;

    /// An outfit without clothes. It is written with its first ones.
    std::string AddNewClothSet(PombitType type, CharType form);
    /// What the pet no longer wears goes back into the wardrobe, and what it puts on comes from there.
    void SaveOutfit(CharType form, const std::string& setId, const EquipedClothes& clothes);
    /// Its clothes go back into the wardrobe.
    void RemoveSet(CharType form, const std::string& setId);

    const std::vector<ClothWeightData>& GetReservedClothTypes() const {
        return reservedClothesData.reservedClothes;
    }
    void SetReservedClothTypes(std::vector<ClothWeightData> clothes);
    void RemoveReservedClothTypes(const std::vector<ClothType>& types);
    void ClearReservedClothTypes() { SetReservedClothTypes({}); }

private:
    using Sets = engine::OrderedMap<std::string, ClothSetData>;

    Sets ReadSets(const char* key, int& maxId) const;
    void SaveClothSets(CharType form) const;
    const Sets& SetsOf(CharType form) const {
        return form == CharType::Adult ? adultClothSets : blobClothSets;
    }
    Sets& SetsOf(CharType form) { return form == CharType::Adult ? adultClothSets : blobClothSets; }

    Sets adultClothSets;
    Sets blobClothSets;
    ReservedClothesData reservedClothesData;
    int maxAdultId = -1;  // the highest number in an id of this run
    int maxBlobId = -1;
};

}  // namespace SavedData
