/*
 * Translates between the whole numbers and texts of the store and the values that the game works
 * with. The limits are applied on reading; writing passes values on as they are.
 */
#include "game/SavedData/SavedDataHelper.h"

#include <algorithm>

#include "engine/content/Json.h"

namespace SavedData {

std::string AreaSaveKey(const std::string& key, Enums::HubAreaType area) {
    return "Area_" + engine::NameOf(area) + "_" + key;
}

int GetNumber(const std::string& key) {
    // A stored 2,000,000,000 is read as 10,000,000, which leaves ample room below the largest int
    // for sums.
    return std::clamp(Store::GetInt(key), -MOST, MOST);
}

engine::Json ParseRecord(const std::string& text) {
    engine::Json record = engine::ParseJson(text);
    std::vector<engine::Json*> left{&record};  // no recursion: a damaged text may be nested without end
    while (!left.empty()) {
        // This refers to the JSON node and not to the slot in the list, so it outlives the pop and
        // the pushes below.
        engine::Json& each = *left.back();
        left.pop_back();
        if (each.is_structured()) {
            for (engine::Json& inner : each) {
                left.push_back(&inner);
            }
        } else if (each.is_number_integer()) {
            // The detour through double limits integers too large for int before the cast. Up to
            // 10,000,000 a double is exact, so ordinary values do not change. Fractions are left
            // alone.
            each = static_cast<int>(std::clamp<double>(each.get<double>(), -MOST, MOST));
        }
    }
    return record;
}

bool GetBool(const std::string& key, bool otherwise) {
    // Any number above 0 is true; 0 and negative ones are false.
    return Store::GetInt(key, otherwise) > 0;
}

void SetBool(const std::string& key, bool value) {
    Store::SetInt(key, value);
}

engine::DateTime GetDateTime(const std::string& key) {
    return engine::DateTime::Parse(Store::GetString(key, "")).value_or(engine::DateTime());
}

void SetDateTime(const std::string& key, const engine::DateTime& date) {
    Store::SetString(key, date.ToRoundTripText());
}

}  // namespace SavedData
