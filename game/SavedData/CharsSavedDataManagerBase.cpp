/*
 * Counts the pets of one area by kind, blobs and adults apart, and remembers the furthest state
 * each kind has reached. Loading limits the counts, passes older data once through the validator
 * and then lists the area's kinds if there are no entries. After that each change goes to memory
 * first and then writes the one map it touched.
 */
#include "game/SavedData/CharsSavedDataManagerBase.h"

#include "game/Enums/PombitType.h"
#include "game/SavedData/SavedRecords.h"
#include "game/Utils/CharDataValidator.h"

namespace SavedData {

namespace {

constexpr const char* ADULTS = "Adults";
constexpr const char* BLOBS = "Blobs";
constexpr const char* CHAR_STATES = "CharStates";
constexpr const char* IS_CHARS_DATA_VALIDATED = "IsCharsDataValidated_V1";

void FillWithTypes(PombitCounts& counts, const std::vector<PombitType>& types) {
    // Only an entirely empty map is filled; one with some entries stays as it was loaded, and its
    // absent kinds count as none.
    if (counts.IsEmpty()) {
        for (PombitType type : types) {
            counts.Set(type, 0);
        }
    }
}

// Each pet takes its place in memory and on the floor.
PombitCounts Limited(const PombitCounts& counts) {
    constexpr int MOST_OF_A_KIND = 10'000;
    PombitCounts limited;
    for (const auto& [type, count] : counts) {
        // A saved -3 becomes 0 and 25,000 becomes 10,000.
        limited.Set(type, std::clamp(count, 0, MOST_OF_A_KIND));
    }
    return limited;
}

}  // namespace

const std::vector<PombitType>& AreaPombits(HubAreaType area) {
    using enum PombitType;
    // Built at the first call and kept until the program ends, so the returned reference can be
    // held on to.
    static const engine::OrderedMap<HubAreaType, std::vector<PombitType>> TYPES{
        {HubAreaType::Home, {Momo, Bibi, Lulu, Nunu, Koko}},
        {HubAreaType::Yard, {Mossi, Twiggi, Berri, Clovi, Tulli}},
        {HubAreaType::Beach, {Shelloo, Wavoo, Coraloo, Sandoo, Pearloo}},
        {HubAreaType::Japan, {Mochimo, Yukimo, Sakumo, Hoshimo, Kazemo}},
    };
    return TYPES.At(area);
}

CharsSavedDataManagerBase::CharsSavedDataManagerBase(HubAreaType area) : DataManagerBase(area) {
    using States = engine::OrderedMap<PombitType, CharProgressState>;
    blobs = Limited(GetFromPropertyJson<PombitCounts>(GetSaveKey(BLOBS)));
    adults = Limited(GetFromPropertyJson<PombitCounts>(GetSaveKey(ADULTS)));
    charStates = GetFromPropertyJson<States>(GetSaveKey(CHAR_STATES));
    // The flag has a key of its own in each area, so every area is validated separately. It is set
    // after the three maps are written, so that it never stands for data that has yet to be
    // stored.
    if (!GetBool(GetSaveKey(IS_CHARS_DATA_VALIDATED))) {
        blobs = Utils::GetFixedDictionary(blobs);
        adults = Utils::GetFixedDictionary(adults);
        charStates = Utils::GetFixedDictionary(charStates);
        SaveBlobs();
        SaveAdults();
        SaveStates();
        SetBool(GetSaveKey(IS_CHARS_DATA_VALIDATED), true);
    }
    // Comes after the saving above: the zero entries live in memory and reach the store with the
    // next change of that map.
    FillWithTypes(blobs, AreaPombits());
    FillWithTypes(adults, AreaPombits());
}

void CharsSavedDataManagerBase::AddAdult(PombitType type) {
    ++adults[type];
    SaveAdults();
}

void CharsSavedDataManagerBase::AddBlob(PombitType type) {
    ++blobs[type];
    SaveBlobs();
}

void CharsSavedDataManagerBase::RemoveAdult(PombitType type) {
    --adults[type];
    SaveAdults();
}

void CharsSavedDataManagerBase::RemoveBlobs(const std::vector<PombitType>& types) {
    // Naming a kind twice takes two of its blobs away; the map is written once, after the whole
    // list.
    for (PombitType type : types) {
        --blobs[type];
    }
    SaveBlobs();
}

void CharsSavedDataManagerBase::SetCharProgressState(PombitType type, CharProgressState state) {
    const CharProgressState* reached = charStates.Find(type);
    // States compare by their order in the enum, so that order must follow the progress of a pet.
    if (!reached || *reached < state) {
        charStates.Set(type, state);
        SaveStates();
    }
}

void CharsSavedDataManagerBase::SaveBlobs() const {
    SetAsPropertyJson(GetSaveKey(BLOBS), blobs);
}
void CharsSavedDataManagerBase::SaveAdults() const {
    SetAsPropertyJson(GetSaveKey(ADULTS), adults);
}
void CharsSavedDataManagerBase::SaveStates() const {
    SetAsPropertyJson(GetSaveKey(CHAR_STATES), charStates);
}

}  // namespace SavedData
