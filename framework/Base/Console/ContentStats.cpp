/*
 * Shows the ad counters and the wait before the next forced ad, and lets a tester switch the ad
 * pauses. The texts start with a placeholder, and Update rewrites them once AppConfig is loaded
 * and AdServices is enabled. The button goes through SetInterstitialTimer, which changes
 * AdServices itself, so its effect reaches the counters through Update alone.
 */
#include "framework/Base/Console/ContentStats.h"

#include "framework/Base/AdServices.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/MathUtils.h"

namespace Varnholt {

namespace {

constexpr const char* FORCED_ADS_TIMEOUT = "Forced Ads Timeout: ";
constexpr const char* INTERSTITIALS = "Interstitials Shown: ";
constexpr const char* INTERSTITIAL_VIDEOS = "Interstitial Videos Shown: ";
constexpr const char* REWARDED_VIDEOS = "Rewarded Videos Shown: ";
constexpr const char* TOTAL = "Total Ads Shown: ";

// Half a second reads ".5".
std::string SecondsLeft(double seconds) {
    const std::string text = MathUtils::ToText(seconds, 2);
    // Only a leading zero goes: "0.5" becomes ".5", while "12.5" stays as it is.
    return text.starts_with('0') ? text.substr(1) : text;
}

}  // namespace

void ContentStats::OnCreated() {
    shortenTimersButton->Clicked.Subscribe(this, &ContentStats::SetInterstitialTimer);
}

void ContentStats::OnEnabled() {
    scrollRect->SetNormalizedPosition({0, 1});
}

void ContentStats::OnStarted() {
    const std::string unknown = "AdServices Not Initialized";
    textForcedAdsTimeout->SetText(FORCED_ADS_TIMEOUT + unknown);
    textInterstitialShowCounter->SetText(INTERSTITIALS + unknown);
    textInterstitialVideoShowCounter->SetText(INTERSTITIAL_VIDEOS + unknown);
    textRewardedShowCounter->SetText(REWARDED_VIDEOS + unknown);
    textTotalAdsShownCounter->SetText(TOTAL + unknown);
}

void ContentStats::Update() {
    // Until both are ready the texts keep what they last said: the placeholder at first, later the
    // last numbers.
    if (AppConfig::GetState() != AppConfig::State::Loaded ||
        AdServices::GetState() != AdServices::State::Enabled) {
        return;
    }
    const double timeout = AdServices::ForcedAdTimeout();
    const AdServices::ShownAds& shown = AdServices::Shown();
    textForcedAdsTimeout->SetText(FORCED_ADS_TIMEOUT +
                                  (timeout > 0 ? SecondsLeft(timeout) : "Ready To Show"));
    textInterstitialShowCounter->SetText(INTERSTITIALS + std::to_string(shown.interstitials));
    textInterstitialVideoShowCounter->SetText(INTERSTITIAL_VIDEOS + std::to_string(shown.interstitialVideos));
    textRewardedShowCounter->SetText(REWARDED_VIDEOS + std::to_string(shown.rewardedVideos));
    textTotalAdsShownCounter->SetText(TOTAL + std::to_string(shown.total));
}

void ContentStats::SetInterstitialTimer() {
    areTimersShortened = !areTimersShortened;
    if (areTimersShortened) {
        AdServices::ShortenTimers();
        AdServices::SetupTestAds();
    } else {
        // Going back to LoadingConfig takes AdServices out of Enabled, so Update leaves the texts
        // alone until it is Enabled again.
        AdServices::SetState(AdServices::State::LoadingConfig);
    }
    shortenedTimersText->SetText(areTimersShortened ? "Restore Timers" : "Shorten Timers");
}

}  // namespace Varnholt
