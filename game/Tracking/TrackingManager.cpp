/*
 * Turns what happens in the game into VarnPulse events. Gameplay calls other than the milestone
 * build an action text and go through TrackGameplay, which adds the play time; the ad calls and
 * the milestone send their events themselves. Several functions read or raise counters in the
 * saved data, so it matters whether they are called before or after that data changes.
 */
#include "game/Tracking/TrackingManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "framework/Base/SavedData.h"
#include "framework/Base/VarnPulse.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/Enums/ToyType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/TrackingDataManager.h"
#include "game/Tracking/TrackingHelper.h"
#include "game/Utils/TempDataManager.h"

namespace Tracking {

namespace {

constexpr const char* GAMEPLAY = "Gameplay";
constexpr const char* MONETIZATION = "Monetization";

SavedData::PlayerDataManager& Player() {
    return SavedData::SavedDataManager::Instance().PlayerData();
}

std::string CurrentArea() {
    return engine::NameOf(Player().CurrentArea());
}

// The default label is worked out anew at each call, so it tells the play time at that moment. The
// value is the total in whole seconds, cut down rather than rounded.
void TrackGameplay(const std::string& category, const std::string& action,
                   const std::string& label = GetPlaytimeGroup()) {
    Varnholt::VarnPulse::TrackEvent(GAMEPLAY, category, action, label,
                                    std::floor(Varnholt::SavedData::Launch().totalPlayTime));
}

void TrackCharacterUnlock(Enums::PombitType type, const char* form, bool isMerged) {
    TrackGameplay("Unlock character",
                  fmt::format("{} {} {}", engine::NameOf(type), form, isMerged ? "Merge" : "Hatch"));
}

}  // namespace

void TrackingManager::TrackPreviousScene(Enums::Scene scene) {
    Varnholt::VarnPulse::TrackPageView(GetSceneTrackingLabel(scene));
}

void TrackingManager::TrackForcedAd(ForcedAdPlacement placement) {
    const std::string action = engine::NameOf(placement) + " " + CurrentArea();
    Varnholt::VarnPulse::TrackEvent(MONETIZATION, "Interstitial ads", action, GetPlaytimeGroup());
}

void TrackingManager::TrackRewardedAd(RewardedAdPlacement placement) {
    const std::string scene = engine::NameOf(Utils::TempDataManager::Instance().currentScene);
    const std::string action = engine::NameOf(placement) + " " + CurrentArea() + " " + scene;
    Varnholt::VarnPulse::TrackEvent(MONETIZATION, "Rewarded ads", action, GetPlaytimeGroup());
}

void TrackingManager::TrackToyUnlock(Enums::ToyType toy) {
    TrackGameplay("Unlock toy", engine::NameOf(toy));
}

void TrackingManager::TrackHouseUpgrade(Enums::HubAreaType area, int slots) {
    TrackGameplay("Upgrade house", fmt::format("{} Slots {}", engine::NameOf(area), slots));
}

void TrackingManager::TrackAreaComplete(Enums::HubAreaType area) {
    TrackGameplay("Complete area", engine::NameOf(area));
}

void TrackingManager::TryTrackNewAdult(Enums::PombitType type) {
    // Were the pet counted first, this would no longer be 0 and the unlock would go untold.
    if (SavedData::SavedDataManager::Instance().CharsData().Adults().Get(type) == 0) {
        TrackCharacterUnlock(type, "Adult", true);
    }
}

void TrackingManager::TryTrackNewBlob(Enums::PombitType type, bool isMerged) {
    const SavedData::CharsSavedDataManagerBase& pets = SavedData::SavedDataManager::Instance().CharsData();
    // Whoever has the next kind has had this one.
    const std::vector<Enums::PombitType>& kinds = pets.AreaPombits();
    // The next kind is the following entry of the area's list, so the order of that list matters.
    // A type that is last or not in the list has no next one, and the two end checks keep kind + 1
    // from being read there.
    const auto kind = std::ranges::find(kinds, type);
    const bool hasNext = kind != kinds.end() && kind + 1 != kinds.end() && pets.Adults().Get(*(kind + 1)) > 0;
    // With the kinds A, B and C, a blob of A is told only while the counts of A's blobs, A's
    // adults and B's adults are all 0.
    if (pets.Blobs().Get(type) == 0 && pets.Adults().Get(type) == 0 && !hasNext) {
        TrackCharacterUnlock(type, "Blob", isMerged);
    }
}

void TrackingManager::TryTrackCapsuleShopPurchase(int coinsSpent) {
    if (coinsSpent > 0) {
        // Raised before it is told, so a stored count of 2 gives "3 purchase". When nothing was
        // spent, the count stays as it was.
        Player().SetShopPurchaseCount(Player().ShopPurchaseCount() + 1);
        TrackGameplay("Shop", fmt::format("{} purchase", Player().ShopPurchaseCount()));
    }
}

void TrackingManager::TrackClawGame() {
    Player().SetClawGameEntryCount(Player().ClawGameEntryCount() + 1);
    TrackGameplay("Claw game", fmt::format("{} time", Player().ClawGameEntryCount()));
}

void TrackingManager::TrackTutorialComplete(const std::string& tutorial) {
    TrackGameplay("Complete tutorial", tutorial + " " + CurrentArea());
}

void TrackingManager::TrackClaimedDailyReward() {
    // The claim must be saved by now, or this would tell the day claimed before it.
    TrackGameplay("Daily rewards", fmt::format("Claim Day {}", Player().LastDailyRewardDay()));
}

void TrackingManager::TrackIgnoredDailyReward() {
    // The ignored day is the one after the last claimed: with day 3 claimed, this tells "Ignore
    // Day 4".
    TrackGameplay("Daily rewards", fmt::format("Ignore Day {}", Player().LastDailyRewardDay() + 1));
}

void TrackingManager::TrackTradedItem(const std::string& item, Enums::FoodType currency) {
    TrackGameplay("Trading", item, engine::NameOf(currency));
}

void TrackingManager::TryTrackPlaytimeMilestone() {
    const std::string category = "Total playtime";
    const std::string milestone = GetMilestonePlaytimeGroup();
    // The key contains the group's text, for instance "Tracked GameplayTotal playtime00:21:00". It
    // is looked up among the saved keys, so a change to the wording or the spans makes new keys,
    // and milestones told under the old ones could be told again.
    const std::string key = "Tracked " + std::string(GAMEPLAY) + category + milestone;
    SavedData::TrackingDataManager& tracked = SavedData::SavedDataManager::Instance().TrackingData();
    if (!tracked.IsEventTracked(key)) {
        Varnholt::VarnPulse::TrackEvent(GAMEPLAY, category, milestone, GetCoinGroup(), 0);
        tracked.SetEventAsTracked(key);
    }
}

}  // namespace Tracking
