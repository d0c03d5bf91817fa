#pragma once

#include <string>

namespace SavedData {

/// What the analytics remember from one run to the next.
class TrackingDataManager {
public:
    TrackingDataManager();

    bool IsPlaytimeIntervalTrackingEnabled() const { return playtimeIntervalTrackingEnabled; }
    void SetPlaytimeIntervalTrackingEnabled(bool enabled);

    /// For events that are sent once in the player's life.
    bool IsEventTracked(const std::string& key) const;
    void SetEventAsTracked(const std::string& key);

private:
    bool playtimeIntervalTrackingEnabled = false;
};

}  // namespace SavedData
