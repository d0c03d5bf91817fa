#include "game/SavedData/SavedDataHelper.h"

namespace SavedData {

namespace Store = Varnholt::SavedData;

std::string AreaSaveKey(const std::string& key, Enums::HubAreaType area) {
    return "Area_" + engine::NameOf(area) + "_" + key;
}

bool GetBool(const std::string& key, bool otherwise) {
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
