/*
 * Fits the house-ad library into the common ad service. LoadAd and ShowAd pass requests on to
 * VarnAds, and the outcome comes back later through OnEvent, which updates the ads' states,
 * reports loads, completes showings and tracks events. Rewarded and interstitial videos share one
 * store, so what happens to one type often has to be applied to both. isWatched gathers during a
 * showing whether it counts, and is handed over when the ad closes.
 */
#include "framework/VarnAds/VarnAdsWrapper.h"

#include <algorithm>

#include "framework/Base/SDKDebug.h"
#include "framework/VarnAds/VarnAds.h"
#include "framework/VarnAds/VarnAdsSettings.h"

namespace Varnholt {

namespace {

constexpr auto SERVICE = SDKDebug::ServiceName::VarnAds;

void Log(const std::string& message) {
    SDKDebug::Log(SERVICE, "VarnAds: " + message);
}

// "interstitial_video" reads as two words.
std::string Describe(std::string adType) {
    std::ranges::replace(adType, '_', ' ');
    return adType;
}

std::string Describe(const VarnAdsEvent& event) {
    const std::string name = engine::ToLower(engine::NameOf(event.kind));
    // An error of a rewarded video reads "... ad error with message: " and its text; a panel's
    // error is logged without one.
    const bool hasMessage = event.kind == VarnAdsEventKind::Error && event.adType != AdData::TYPE_PANEL;
    return fmt::format("{} ad {}{}", Describe(event.adType),
                       event.kind == VarnAdsEventKind::NoFill ? "no fill" : name,
                       hasMessage ? " with message: " + event.text : "");
}

// All types of ads that the library takes from the same store.
std::vector<std::string> StoreOf(const std::string& adType) {
    if (adType == AdData::TYPE_VIDEO || adType == AdData::TYPE_INTERSTITIAL_VIDEO) {
        return {AdData::TYPE_VIDEO, AdData::TYPE_INTERSTITIAL_VIDEO};
    }
    return {adType};
}

}  // namespace

void VarnAdsWrapper::Init() {
    // Connect must precede VarnAds::Init, as the library wants its receivers before anything else.
    // If it throws, the steps below are skipped and the state doesn't become Enabled.
    VarnAds::Connect();
    SDKDebug::InitDebugService(SERVICE);
    VarnAds::Init();
    ApplyVarnAdsSettings();
    VarnAds::Happened().Subscribe(this, &VarnAdsWrapper::OnEvent);
    Log("Initialization sucessful");
    state = State::Enabled;
}

bool VarnAdsWrapper::LoadAd(const std::shared_ptr<AdData>& ad, const AdPreferences&) {
    // An ad that is loading or loaded already is refused, as is a type without a name in the
    // library.
    if (ad->state != AdData::State::Empty || !VarnAdsNames::OfType(ad->type)) {
        return false;
    }
    Log(fmt::format("Load {} ad", Describe(ad->type)));
    StartLoad(ad);
    VarnAds::Load(ad->type);
    return true;
}

bool VarnAdsWrapper::ShowAd(const std::shared_ptr<AdData>& ad) {
    // Decided before AdService::ShowAd runs, so that nothing it does to the ad can change the
    // choice. An ad that is both loaded and cached is shown as a loaded one.
    const bool isKept = ad->state != AdData::State::Loaded && ad->isCached;
    AdService::ShowAd(ad);
    if (!VarnAdsNames::OfType(ad->type)) {
        return false;
    }
    Log(fmt::format("Show {} ad", Describe(ad->type)));
    if (ad->type == AdData::TYPE_PANEL) {
        VarnAds::ShowPanel(true);
        return false;  // it lies beside the game, which goes on
    }
    // Cleared before the library is called, so a completed earlier ad can't make this one count.
    isWatched = false;
    if (isKept) {
        VarnAds::ShowCached(ad->type);
    } else {
        // Showing a loaded ad uses up the store: after a rewarded video the interstitial video is
        // empty too, and both can be loaded again. A kept ad leaves these states alone.
        for (const std::string& each : StoreOf(ad->type)) {
            SetAdEmpty(std::nullopt, each);
        }
        VarnAds::Show(ad->type);
    }
    state = State::ShowingAd;
    return true;
}

void VarnAdsWrapper::HidePanelAd(bool isAnimated) {
    Log("Hide panel ad");
    VarnAds::HidePanel(isAnimated);
}

void VarnAdsWrapper::OnEvent(const VarnAdsEvent& event) {
    const std::string& type = event.adType;
    Log("Event " + Describe(event));
    switch (event.kind) {
        case VarnAdsEventKind::Loaded:
            // Ads of both video types become loaded, but the event and the load are reported once,
            // under the type that the library named.
            for (const std::string& each : StoreOf(type)) {
                SetAdLoaded(std::nullopt, each);
            }
            Track(EVENT_LOADED, type);
            ReportLoad(type);
            break;
        case VarnAdsEventKind::Cached:
            for (const std::string& each : StoreOf(type)) {
                SetAdCached(std::nullopt, each);
            }
            break;
        case VarnAdsEventKind::NoFill:
            OnNoFill(type);
            break;
        case VarnAdsEventKind::Error:
            OnError(event);
            break;
        case VarnAdsEventKind::Opened:
            OnOpened(type);
            break;
        case VarnAdsEventKind::Show:
            Track(EVENT_SHOW, type);
            break;
        case VarnAdsEventKind::Clicked:
        case VarnAdsEventKind::Click:
            Track(EVENT_CLICK, type);
            break;
        case VarnAdsEventKind::Completed:
            // Completed comes before Closed, so the result is kept until then. A video that isn't
            // the one showing doesn't count.
            isWatched |= IsOn(type);
            break;
        case VarnAdsEventKind::Closed:
            OnClosed(type);
            break;
    }
}

// For a rewarded video this also holds while an interstitial video is showing, since the library
// may name either type of the store.
bool VarnAdsWrapper::IsOn(const std::string& adType) const {
    return std::ranges::any_of(StoreOf(adType), [&](const std::string& each) { return IsShowing(each); });
}

// A tester may also show one past the core of the ads; it is seen all the same.
void VarnAdsWrapper::OnOpened(const std::string& adType) {
    if (IsOn(adType)) {
        // When AdStarted returns false, the opening is neither counted nor tracked.
        if (!AdStarted()) {
            return;
        }
        isWatched |= adType == AdData::TYPE_INTERSTITIAL;  // all others count once they were completed
    }
    Track(EVENT_SHOW, adType);
}

void VarnAdsWrapper::OnClosed(const std::string& adType) {
    // An ad that a tester opened past the core has no showing to complete, so its closing is left
    // out of the tracking too.
    if (IsOn(adType)) {
        AdCompleted(isWatched);
        Track(EVENT_FINISHED, adType);
    }
}

void VarnAdsWrapper::OnNoFill(const std::string& adType) {
    // When all ads of the type are empty already, there is no load to fail, and nothing is
    // reported.
    if (!AreAll(adType, AdData::State::Empty)) {
        SetAdEmpty(std::nullopt, adType);
        ReportLoad(adType, "nofill");
    }
}

void VarnAdsWrapper::OnError(const VarnAdsEvent& event) {
    // A panel never puts the service into ShowingAd, so its error has no showing to end.
    if (event.adType == AdData::TYPE_PANEL) {
        ReportLoad(event.adType, "error");
        return;
    }
    // After a "TIMEOUT_ERROR" the ad stays on the screen and its Closed is still to come, so
    // completing it here would end the showing too early. Other errors end it as not watched.
    const bool isOver = event.text.find("TIMEOUT_ERROR") == std::string::npos;
    if (isOver && IsOn(event.adType)) {
        AdCompleted(false);
    }
    ReportLoad(event.adType, event.text);
}

void VarnAdsWrapper::Track(const std::string& event, const std::string& adType) {
    std::optional<ImpressionData> data;
    if (event == EVENT_SHOW) {
        data = EstimateImpression("VarnAds", adType);
    }
    // The pointer leads to a local variable, so the data is valid only during this call. Events
    // other than EVENT_SHOW pass null.
    TrackEvent(event, locationShowing.get(), adType, data ? &*data : nullptr, true);
}

}  // namespace Varnholt
