#include "game/Tracking/TrackingManager.h"

#include "framework/Base/VarnPulse.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Tracking/TrackingHelper.h"
#include "game/Utils/TempDataManager.h"

namespace Tracking {

namespace {

constexpr const char* MONETIZATION = "Monetization";

std::string CurrentArea() {
    return engine::NameOf(SavedData::SavedDataManager::Instance().PlayerData().CurrentArea());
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

}  // namespace Tracking
