/*
 * Connects the game's ad service to the Kidoz library for interstitials and rewarded videos.
 * SetData picks the keys, Init starts the library and subscribes to its notices, and LoadAd and
 * ShowAd make requests whose outcome arrives in OnNotice. There isWatched gathers whether the ad
 * on screen has earned its reward, and the Closed notice passes the result on.
 */
#include "framework/Kidoz/KidozWrapper.h"

#include "framework/Base/SDKDebug.h"

namespace Varnholt {

namespace {

constexpr auto SERVICE = SDKDebug::ServiceName::Kidoz;

void Log(const std::string& message) {
    SDKDebug::Log(SERVICE, "Kidoz: " + message);
}

std::string Describe(const KidozNotice& notice) {
    // Indexed by the event's number, so the texts must keep the order of KidozEvent.
    static constexpr const char* TEXTS[] = {"loaded", "failed to load",  "failed to show", "impression",
                                            "shown",  "reward received", "closed"};
    const char* text = TEXTS[static_cast<size_t>(notice.event)];
    if (notice.adType == AdData::TYPE_INTERSTITIAL) {
        return fmt::format("Interstitial ad {} {}", text, notice.value);
    }
    // For a video these three go without "ad": "Rewarded video loaded", but "Rewarded video ad
    // shown".
    const bool isOfLoad = notice.event == KidozEvent::Loaded || notice.event == KidozEvent::FailedToLoad ||
                          notice.event == KidozEvent::Impression;
    return fmt::format("Rewarded video {}{} {}", isOfLoad ? "" : "ad ", text, notice.value);
}

}  // namespace

void KidozWrapper::SetData(const AppConfigAdNetwork& network) {
    AdService::SetData(network);
    developerId = KeyForPlayer(network.settings.key1, network.settings.key1NoComp);
    securityToken = KeyForPlayer(network.settings.key2, network.settings.key2NoComp);
}

void KidozWrapper::Init() {
    KidozSdk& sdk = KidozSdk::Instance();
    SDKDebug::InitDebugService(SERVICE);
    // Both keys are needed; if either is empty, the library isn't started and the service isn't
    // enabled.
    if (developerId.empty() || securityToken.empty()) {
        return;
    }
    sdk.Init(developerId, securityToken);
    KidozSdk::Told().Subscribe(this, &KidozWrapper::OnNotice);
    Log("Init");
    // The library has no notice for a finished start, so the service is enabled right after the
    // call.
    state = State::Enabled;
}

bool KidozWrapper::LoadAd(const std::shared_ptr<AdData>& ad, const AdPreferences&) {
    if (ad->state != AdData::State::Empty || !IsInterstitialOrVideo(ad->type)) {
        return false;
    }
    Log(fmt::format("Load {} ad", ad->type));
    StartLoad(ad);
    KidozSdk::Instance().Load(ad->type);
    return true;
}

bool KidozWrapper::ShowAd(const std::shared_ptr<AdData>& ad) {
    AdService::ShowAd(ad);
    if (!IsInterstitialOrVideo(ad->type)) {
        return false;
    }
    // Done before the check because the ad is empty in both cases: it is either used up by Show or
    // no longer there. LoadAd accepts only empty ads.
    ad->SetEmpty();
    KidozSdk& sdk = KidozSdk::Instance();
    if (!sdk.IsLoaded(ad->type)) {
        return false;
    }
    Log(fmt::format("Show {} ad", ad->type));
    // Must come before Show, or the result of the ad before would count for this one.
    isWatched = false;
    sdk.Show(ad->type);
    state = State::ShowingAd;
    return true;
}

void KidozWrapper::OnNotice(const KidozNotice& notice) {
    const std::string& type = notice.adType;
    Log(Describe(notice));
    switch (notice.event) {
        case KidozEvent::Loaded:
            // Repeated notices are dropped here and below, so that each outcome is reported once.
            if (!AreAll(type, AdData::State::Loaded)) {
                SetAdLoaded(std::nullopt, type);
                ReportLoad(type);
                TrackEvent(EVENT_LOADED, locationShowing.get(), type, nullptr, true);
            }
            break;
        case KidozEvent::FailedToLoad:
            if (!AreAll(type, AdData::State::Empty)) {
                ReportLoad(type, "failedToLoad");
                SetAdEmpty(std::nullopt, type);
            }
            break;
        case KidozEvent::FailedToShow:
            if (EndShowing(type, false)) {
                SetAdEmpty(std::nullopt, type);
            }
            break;
        case KidozEvent::Impression:
            OnImpression(type);
            break;
        case KidozEvent::Shown:
            break;
        case KidozEvent::RewardReceived:
            isWatched |= IsShowing(type);
            break;
        case KidozEvent::Closed:
            // A video closed before RewardReceived ends as not watched.
            if (EndShowing(type, isWatched)) {
                TrackEvent(EVENT_FINISHED, locationShowing.get(), type, nullptr, true);
            }
            break;
    }
}

void KidozWrapper::OnImpression(const std::string& adType) {
    // An impression of a type that isn't showing is ignored, and AdStarted is then not even
    // called.
    if (!IsShowing(adType) || !AdStarted()) {
        return;
    }
    isWatched |= adType == AdData::TYPE_INTERSTITIAL;  // a video counts once its reward was received
    // The notice carries no earnings, so they are estimated; without an estimate the event is
    // tracked with no data.
    const std::optional<ImpressionData> data = EstimateImpression("Kidoz", adType);
    TrackEvent(EVENT_SHOW, locationShowing.get(), adType, data ? &*data : nullptr, true);
}

}  // namespace Varnholt
