/*
 * Keeps one switch in memory and writes it through, while the marks for events go straight to the
 * store and back.
 */
#include "game/SavedData/TrackingDataManager.h"

#include "game/SavedData/SavedDataHelper.h"

namespace SavedData {

namespace {

constexpr const char* PLAYTIME_INTERVAL_TRACKING_ENABLED = "PlaytimeIntervalTrackingEnabled";

}  // namespace

TrackingDataManager::TrackingDataManager()
    : playtimeIntervalTrackingEnabled(GetBool(PLAYTIME_INTERVAL_TRACKING_ENABLED)) {}

void TrackingDataManager::SetPlaytimeIntervalTrackingEnabled(bool enabled) {
    playtimeIntervalTrackingEnabled = enabled;
    SetBool(PLAYTIME_INTERVAL_TRACKING_ENABLED, enabled);
}

// The key is used in the store as it stands, without a prefix, so it must not equal any other
// saved key.
bool TrackingDataManager::IsEventTracked(const std::string& key) const {
    return GetBool(key);
}

void TrackingDataManager::SetEventAsTracked(const std::string& key) {
    SetBool(key, true);
}

}  // namespace SavedData
