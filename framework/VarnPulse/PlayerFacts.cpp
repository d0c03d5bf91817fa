/*
 * The player's telemetry identity is read from the saved data and made where it is missing.
 * NoteInstallation has to run before ReadSaved in the first run, since it leaves the mark that
 * lets a server time become the installation date. The mark stays until a run brings such a time.
 */
#include "framework/VarnPulse/PlayerFacts.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "framework/Base/SavedData.h"
#include "framework/Native/Secure.h"

namespace Varnholt {

namespace {

constexpr const char* PSEUDO_ID_LONG_SAVE_KEY = "varn_pulse_pseudo_id_long";
constexpr const char* INSTALL_TIMESTAMP_LONG_SAVE_KEY = "varn_pulse_install_timestamp";
// "1" while the installation still has to be dated by the server.
constexpr const char* INSTALL_TIMESTAMP_INIT_SAVE_KEY = "varn_pulse_install_timestamp_init";
constexpr const char* PERCENTAGE_KEY = "varn_pulse_percentage";

// The store's own numbers are too small for these.
std::optional<int64_t> GetSavedLong(const char* key) {
    const std::string text = SavedData::GetString(key);
    int64_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The whole text has to be a number that fits: an empty one, "12a" or one beyond 64 bits gives
    // none.
    const bool isNumber = error == std::errc() && end == text.data() + text.size();
    return isNumber ? std::optional(value) : std::nullopt;
}

int64_t GetUserPseudoId() {
    if (const auto saved = GetSavedLong(PSEUDO_ID_LONG_SAVE_KEY)) {
        return *saved;
    }
    uint64_t id = 0;
    for (const uint8_t each : Secure::RandomBytes(sizeof(id))) {
        // Each byte pushes the earlier ones up, so 1 and then 2 give 258. The id may turn out
        // negative, and it is saved with its sign so that GetSavedLong can read it back.
        id = id << 8 | each;
    }
    SavedData::SetString(PSEUDO_ID_LONG_SAVE_KEY, fmt::format("{}", static_cast<int64_t>(id)));
    return static_cast<int64_t>(id);
}

double GetUserEventsPercentage() {
    if (!SavedData::HasKey(PERCENTAGE_KEY)) {
        // Drawn only once, so a player stays on the same side of an event's share in later runs.
        SavedData::SetDouble(PERCENTAGE_KEY, Secure::RandomUnit());
    }
    return SavedData::GetDouble(PERCENTAGE_KEY);
}

std::string GetInstallTimestamp(int64_t serverTime) {
    if (SavedData::GetString(INSTALL_TIMESTAMP_INIT_SAVE_KEY) == "1" && serverTime > 0) {
        SavedData::SetString(INSTALL_TIMESTAMP_LONG_SAVE_KEY, fmt::format("{}", serverTime));
        // Without this, the next run's server time would replace the date.
        SavedData::DeleteKey(INSTALL_TIMESTAMP_INIT_SAVE_KEY);
    }
    const double firstLaunch = SavedData::Launch().firstLaunchTimestamp;
    // Converting an infinite value or NaN to an integer is undefined, so those become 0.
    const int64_t seconds = std::isfinite(firstLaunch) ? static_cast<int64_t>(firstLaunch) : 0;
    // Until the server has dated it, the first launch stands in, turned from seconds into
    // milliseconds: 5 gives 5000. This is not saved.
    return fmt::format("{}", GetSavedLong(INSTALL_TIMESTAMP_LONG_SAVE_KEY).value_or(seconds * 1000));
}

}  // namespace

void PlayerFacts::NoteInstallation() {
    if (SavedData::Launch().isFirstRun) {
        SavedData::SetString(INSTALL_TIMESTAMP_INIT_SAVE_KEY, "1");
    }
}

void PlayerFacts::ReadSaved(int64_t serverTime) {
    userId = GetUserPseudoId();
    userEventsPercentage = GetUserEventsPercentage();
    installTimestamp = GetInstallTimestamp(serverTime);
}

void PlayerFacts::SetUserEventsPercentage(double value) {
    // clamp would let NaN through, as its comparisons all fail. A value of 1.7 becomes 1.
    if (!std::isnan(value)) {
        userEventsPercentage = std::clamp(value, 0.0, 1.0);
        SavedData::SetDouble(PERCENTAGE_KEY, userEventsPercentage);
    }
}

}  // namespace Varnholt
