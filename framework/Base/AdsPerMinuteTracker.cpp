/*
 * Sends an analytics event with the counts of watched ads when the play time reaches a milestone.
 * The counts are the sum of a saved part from earlier runs and what AdServices has counted in this
 * run. Update first waits for SavedData through Init and then checks the milestones. Without data,
 * as for players who are not followed, nothing is sent or saved.
 */
#include "framework/Base/AdsPerMinuteTracker.h"

#include <array>
#include <cstdio>
#include <optional>

#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt::AdsPerMinuteTracker {

namespace {

constexpr const char* SAVED_KEY = "AdsPerMinute";

struct Data {
    int enabled = 1;
    int lastMinuteTracked = 0;
    // Of earlier runs. Those of this run are the core's to count; what is saved has both.
    int interstitials = 0;
    int rewarded = 0;
    int playables = 0;

    // Example: 3 from earlier runs and 2 in this one make 5. Save() writes the 5 but leaves the 3
    // in memory, so that a later save with 4 in this run writes 7 and counts nothing twice.
    int CurrentInterstitials() const {
        return interstitials + AdServices::Shown().interstitials + AdServices::Shown().interstitialVideos;
    }
    int CurrentRewarded() const { return rewarded + AdServices::Shown().rewardedVideos; }
    int CurrentPlayables() const { return playables + AdServices::Shown().playables; }
};

bool isInitialized = false;
std::optional<Data> data;  // none for players who are not followed

// Expects five numbers, such as 1|30|5|2|0; fewer, or an empty text, mean that the player is not
// followed.
std::optional<Data> Read(const std::string& text) {
    Data read;
    const int found = std::sscanf(text.c_str(), "%d|%d|%d|%d|%d", &read.enabled, &read.lastMinuteTracked,
                                  &read.interstitials, &read.rewarded, &read.playables);
    return found == 5 ? std::optional(read) : std::nullopt;
}

void Save() {
    if (data) {
        SavedData::SetJSON(SAVED_KEY, fmt::format("{}|{}|{}|{}|{}", data->enabled, data->lastMinuteTracked,
                                                  data->CurrentInterstitials(), data->CurrentRewarded(),
                                                  data->CurrentPlayables()));
    }
}

// Needs data to be set; Update checks it before the call.
void Send(int minutes) {
    AnalyticsSdkWrapper::LogEvent(fmt::format("ads_in_{}_mins", minutes),
                                  {{"rewardedWatched", static_cast<double>(data->CurrentRewarded())},
                                   {"interstitialWatched", static_cast<double>(data->CurrentInterstitials())},
                                   {"playableWatched", static_cast<double>(data->CurrentPlayables())}});
    data->lastMinuteTracked = minutes;
    Save();
}

void ReadData() {
    if (SavedData::Launch().isFirstRun) {
        VarnLogger::Log("User first run, AdsPerMinuteTracker will be enabled.");
        data.emplace();
    } else {
        data = Read(SavedData::GetJSON(SAVED_KEY));
    }
}

// Another player's game stands in the store.
void BeginAnew() {
    ReadData();
    if (data) {  // the core has counted this run's ads for the player before
        // With its own counts at 0 it holds just this run's ads. For a saved 10 and 4 in this run,
        // 10 - 4 = 6 is kept, and 6 + 4 gives the 10 again. The kept number may be below 0.
        const Data none;
        data->interstitials -= none.CurrentInterstitials();
        data->rewarded -= none.CurrentRewarded();
        data->playables -= none.CurrentPlayables();
    }
}

}  // namespace

void Init() {
    // SavedData may come up later; Update calls again until it has.
    if (isInitialized || !SavedData::IsInitialized()) {
        return;
    }
    ReadData();
    SavedData::Replaced().Subscribe(engine::FOREVER, BeginAnew);
    isInitialized = true;
}

void Update() {
    constexpr std::array MINUTES_TO_TRACK = {30, 60, 120, 300};
    if (!isInitialized) {
        Init();
        return;
    }
    for (const int minutes : MINUTES_TO_TRACK) {
        const bool isReached = SavedData::Launch().totalPlayTime / 60 >= minutes;
        if (data && data->enabled == 1 && minutes > data->lastMinuteTracked && isReached) {
            Send(minutes);
            // One milestone a frame: at 130 minutes with none sent, 30, 60 and 120 go out in three
            // frames, and 300 waits.
            return;
        }
    }
}

void OnApplicationQuit() {
    Save();
}

}  // namespace Varnholt::AdsPerMinuteTracker
