/*
 * Serves interstitials and videos from the SuperAwesome library. An ad's key is a list of
 * placements: LoadAd asks for one of them at random, ShowAd plays the first that is ready, and the
 * library's notices then drive the states, the tracking and the reward. SetData has to come before
 * Init, which does nothing without a key. Notices about showing count only when their type and
 * placement are those of the ad on screen, which placementShowing remembers; isWatched gathers
 * whether it was seen to its end.
 */
#include "framework/SuperAwesome/SuperAwesomeWrapper.h"

#include <algorithm>
#include <ranges>

#include "engine/app/Screen.h"
#include "framework/Base/Ads/AnalyticsHelper.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Native/Secure.h"

namespace Varnholt {

namespace {

constexpr auto SERVICE = SDKDebug::ServiceName::SuperAwesome;

void Log(const std::string& message) {
    SDKDebug::Log(SERVICE, "SuperAwesome: " + message);
}

const char* NameOfType(const std::string& adType) {
    return adType == AdData::TYPE_VIDEO ? "Video" : "Interstitial";
}

std::string Describe(const SuperAwesomeNotice& notice) {
    // Indexed by the event's number, so the texts must keep the order of SuperAwesomeEvent and
    // grow with it.
    static constexpr const char* TEXTS[] = {"loaded",         "empty", "failed to load",
                                            "already loaded", "shown", "failed to show",
                                            "clicked",        "ended", "closed"};
    return fmt::format("Event {} ad {} with placement id: {}", NameOfType(notice.adType),
                       TEXTS[static_cast<size_t>(notice.event)], notice.placementId);
}

// What is no number in the list counts as 0.
std::vector<int> ParsePlacements(const std::string& key) {
    std::vector<int> placements;
    // The list is parted by semicolons: "12;x;7" gives 12, 0 and 7. An empty key gives no
    // placements at all, which LoadAd and ShowAd take as having no ad.
    for (const auto part : std::views::split(key, ';')) {
        placements.push_back(MathUtils::ParseInt(std::string_view(part.begin(), part.end())).value_or(0));
    }
    return placements;
}

}  // namespace

void SuperAwesomeWrapper::SetData(const AppConfigAdNetwork& network) {
    AdService::SetData(network);
    appKey = KeyForPlayer(network.settings.key1, network.settings.key1NoComp);
}

void SuperAwesomeWrapper::Init() {
    SuperAwesomeSdk& sdk = SuperAwesomeSdk::Instance();
    SDKDebug::InitDebugService(SERVICE);
    Log("Init");
    // Without a key the library is not started, no notices are subscribed to and the state does
    // not become Enabled.
    if (appKey.empty()) {
        return;
    }
    const engine::Vec2 screen = engine::Screen::Size();
    // Measured once, here: both types keep this orientation even if the screen turns later.
    const bool isPortrait = screen.x < screen.y;
    sdk.Init();
    sdk.SetUp(AdData::TYPE_INTERSTITIAL, isPortrait);
    sdk.SetUp(AdData::TYPE_VIDEO, isPortrait);
    sdk.SetVideosCloseable(AppConfig::Settings().superAwesomeSkipableAds);
    SuperAwesomeSdk::Told().Subscribe(this, &SuperAwesomeWrapper::OnNotice);
    state = State::Enabled;
}

bool SuperAwesomeWrapper::LoadAd(const std::shared_ptr<AdData>& ad, const AdPreferences&) {
    // An ad that is loading or loaded already is refused, so that one ad does not ask twice.
    if (ad->state != AdData::State::Empty || !IsInterstitialOrVideo(ad->type)) {
        return false;
    }
    const std::vector<int> placements = ParsePlacements(KeyForPlayer(ad->key, ad->keyNoComp));
    if (placements.empty()) {
        ad->SetEmpty();
        return false;
    }
    // Picks an index with equal chances: with three placements, 0.5 gives 1.5 and so index 1. This
    // needs a random number below 1, as 1 itself would point past the end.
    const int placement = placements[static_cast<size_t>(Secure::RandomUnit() * placements.size())];
    Log(fmt::format("Load {} ad with key: {}", NameOfType(ad->type), placement));
    // Marked before the library is asked, so that an answer within the call would not be
    // overwritten afterwards.
    ad->SetStartedLoading();
    SuperAwesomeSdk::Instance().Load(ad->type, placement);
    return true;
}

bool SuperAwesomeWrapper::ShowAd(const std::shared_ptr<AdData>& ad) {
    AdService::ShowAd(ad);
    if (!IsInterstitialOrVideo(ad->type)) {
        return false;
    }
    SuperAwesomeSdk& sdk = SuperAwesomeSdk::Instance();
    const std::vector<int> placements = ParsePlacements(KeyForPlayer(ad->key, ad->keyNoComp));
    // Asks the library itself and in the list's order, so the placement played need not be the one
    // that this ad's last LoadAd picked.
    const auto placement =
        std::ranges::find_if(placements, [&](int each) { return sdk.HasAd(ad->type, each); });
    if (placement == placements.end()) {
        // Back to empty, the only state from which LoadAd loads it again.
        ad->SetEmpty();
        return false;
    }
    Log(fmt::format("Show {} ad with key: {}", NameOfType(ad->type), *placement));
    SetAdEmpty(std::nullopt, ad->type);
    // Both are set before Play, because the notices that follow are judged by them. A true left
    // from the last ad would reward this one unseen.
    isWatched = false;
    placementShowing = *placement;
    sdk.Play(ad->type, *placement);
    state = State::ShowingAd;
    return true;
}

void SuperAwesomeWrapper::OnNotice(const SuperAwesomeNotice& notice) {
    const std::string& type = notice.adType;
    Log(Describe(notice));
    switch (notice.event) {
        case SuperAwesomeEvent::Loaded:
            OnLoaded(notice);
            break;
        case SuperAwesomeEvent::Empty:
            OnLoadFailed(notice, "nofill");
            break;
        case SuperAwesomeEvent::FailedToLoad:
            OnLoadFailed(notice, "failedToLoad");
            break;
        case SuperAwesomeEvent::AlreadyLoaded:
            // Nothing new was loaded, so only the state changes and no load is tracked or
            // reported.
            SetAdLoaded(std::nullopt, type);
            break;
        case SuperAwesomeEvent::Shown:
            OnShown(notice);
            break;
        case SuperAwesomeEvent::FailedToShow:
            if (IsOn(notice)) {
                // An ad that could not be shown ends here without a reward, and the finished event
                // is not tracked.
                AdCompleted(false);
            }
            break;
        case SuperAwesomeEvent::Clicked:
            TrackEvent(EVENT_CLICK, locationShowing.get(), type, nullptr, true);
            break;
        case SuperAwesomeEvent::Ended:
            // Keeps a true that is there already, and a notice of another placement changes
            // nothing.
            isWatched |= IsOn(notice);
            break;
        case SuperAwesomeEvent::Closed:
            if (IsOn(notice)) {
                // A video closed after Ended completes with true, one closed before it with false.
                // An interstitial has been true since Shown.
                AdCompleted(isWatched);
                TrackEvent(EVENT_FINISHED, locationShowing.get(), type, nullptr, true);
            }
            break;
    }
}

void SuperAwesomeWrapper::OnLoaded(const SuperAwesomeNotice& notice) {
    const std::string& type = notice.adType;
    // A repeated notice stops here, or the load and the interstitial's impression would be counted
    // twice.
    if (AreAll(type, AdData::State::Loaded)) {
        return;
    }
    SetAdLoaded(std::nullopt, type);
    TrackEvent(EVENT_LOADED, locationShowing.get(), type, nullptr, true);
    if (type == AdData::TYPE_INTERSTITIAL) {  // these count when they load, but for the telemetry
        const std::optional<ImpressionData> data = EstimateImpression("SuperAwesome", type);
        // Without an estimate the trackers get null. The pointer leads into the local value, which
        // lives until this function ends.
        AnalyticsHelper::TrackAdImpressions(title, EVENT_SHOW, locationShowing.get(), type,
                                            data ? &*data : nullptr,
                                            AdTracker::AppAnalytics | AdTracker::Singular);
    }
    ReportLoadOf(notice, "");
}

void SuperAwesomeWrapper::OnLoadFailed(const SuperAwesomeNotice& notice, const char* reason) {
    // When all ads of the type are empty already, the failure has nothing left to change and is
    // not reported again.
    if (!AreAll(notice.adType, AdData::State::Empty)) {
        SetAdEmpty(std::nullopt, notice.adType);
        ReportLoadOf(notice, reason);
    }
}

bool SuperAwesomeWrapper::IsOn(const SuperAwesomeNotice& notice) const {
    return IsShowing(notice.adType) && notice.placementId == placementShowing;
}

void SuperAwesomeWrapper::OnShown(const SuperAwesomeNotice& notice) {
    // AdStarted is asked only for a notice of the ad on screen, and when it refuses, nothing is
    // counted.
    if (!IsOn(notice) || !AdStarted()) {
        return;
    }
    const std::string& adType = notice.adType;
    const std::optional<ImpressionData> data = EstimateImpression("SuperAwesome", adType);
    const ImpressionData* impression = data ? &*data : nullptr;
    const bool isVideo = adType == AdData::TYPE_VIDEO;
    isWatched |= !isVideo;  // a video counts once it has ended
    TrackEvent(EVENT_SHOW, locationShowing.get(), adType, impression, isVideo);
    if (!isVideo) {
        // The other two trackers were told of the interstitial when it loaded, so only VarnPulse
        // is left for the moment when it is seen.
        AnalyticsHelper::TrackAdImpressions(title, EVENT_SHOW, locationShowing.get(), adType, impression,
                                            AdTracker::VarnPulse);
    }
}

void SuperAwesomeWrapper::ReportLoadOf(const SuperAwesomeNotice& notice, const char* failReason) {
    // A notice names no ad, only a type and a placement, so the ad is found by parsing the keys
    // just as LoadAd does. If several ads list the placement, the first one is reported; if none
    // does, nothing is.
    const auto ad = std::ranges::find_if(ads, [&](const std::shared_ptr<AdData>& each) {
        const std::vector<int> placements = ParsePlacements(KeyForPlayer(each->key, each->keyNoComp));
        return each->type == notice.adType &&
               std::ranges::find(placements, notice.placementId) != placements.end();
    });
    if (ad != ads.end()) {
        ReportLoad(**ad, failReason);
    }
}

}  // namespace Varnholt
