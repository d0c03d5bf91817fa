/*
 * Turns the store's referrer text into a campaign record and keeps that record as JSON in the
 * saved data. Parse decodes the whole text first and then searches it once for each field; writing
 * and reading back share one key.
 */
#include "framework/Native/InstallRefererData.h"

#include <ranges>

#include "framework/Base/SavedData.h"
#include "framework/Native/JsonText.h"
#include "framework/Native/UrlText.h"

namespace Varnholt {

namespace {

constexpr const char* SAVED_DATA_KEY = "install_referrer_json";

// The value of the first parameter of this name.
std::string FindParameter(const std::string& parameters, const std::string& name) {
    const std::string beginning = name + "=";
    for (const auto part : std::views::split(parameters, '&')) {
        const std::string_view parameter(part.begin(), part.end());
        // A bare name without "=" counts as found and ends the search.
        if (parameter == name) {
            return "";
        }
        if (parameter.starts_with(beginning)) {
            const std::string_view value = parameter.substr(beginning.size());
            // A further "=" ends the value: "utm_source=a=b" gives "a". Without one, find returns
            // npos and the whole rest is taken.
            return std::string(value.substr(0, value.find('=')));
        }
    }
    return "";
}

}  // namespace

InstallRefererData InstallRefererData::Parse(const std::string& referrer) {
    const std::string parameters = DecodeUrlText(referrer);
    return {FindParameter(parameters, "utm_campaign"), FindParameter(parameters, "utm_medium"),
            FindParameter(parameters, "utm_source")};
}

// Gives nothing both when the key is missing and when its text is not JSON.
std::optional<InstallRefererData> InstallRefererData::FromSavedData() {
    return SavedData::HasKey(SAVED_DATA_KEY)
               ? JsonText::Read<InstallRefererData>(SavedData::GetJSON(SAVED_DATA_KEY))
               : std::nullopt;
}

void InstallRefererData::WriteToSavedData() const {
    SavedData::SetJSON(SAVED_DATA_KEY, JsonText::Write(*this));
}

}  // namespace Varnholt
