/*
 * Connects the game's ad service to the ironSource library: requests go out through IronSourceSdk,
 * and answers come back as notices that OnNotice hands to the other methods. Init subscribes to
 * them, and the Initialized notice creates the full-screen ads and enables the service. ShowAd
 * notes a full-screen ad in unreportedType; either its Impression notice or the time limit in
 * Update then has it tracked as seen, whichever comes first.
 */
#include "framework/Ironsource/IronSourceWrapper.h"

#include "engine/base/Time.h"
#include "engine/files/Settings.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/SavedData.h"
#include "framework/Ironsource/IronSourcePrivacy.h"

namespace Varnholt {

namespace {

struct IronSourceSettings {
    std::string bannerAdUnit;

    FIELDS(IronSourceSettings, engine::NoBase, bannerAdUnit)
};

constexpr auto SERVICE = SDKDebug::ServiceName::IronSourceMediation;

void Log(const std::string& message) {
    SDKDebug::Log(SERVICE, "IronSource Mediation: " + message);
}

std::string Describe(const IronSourceNotice& notice) {
    const std::string name = engine::NameOf(notice.event);
    if (!AdService::IsInterstitialOrVideo(notice.adType)) {
        return fmt::format("{} OnAd{}Event event\n{}", notice.adType, name, notice.description);
    }
    // For full-screen ads these three go without the "Ad": a video's Loaded reads "Rewarded video
    // Event OnLoaded", its Closed "Rewarded video Event OnAdClosed".
    const bool isShort = notice.event == IronSourceEvent::Loaded ||
                         notice.event == IronSourceEvent::LoadFailed ||
                         notice.event == IronSourceEvent::Rewarded;
    return fmt::format("{} On{}{}\n{}",
                       notice.adType == AdData::TYPE_VIDEO ? "Rewarded video Event" : "Interstitial ad event",
                       isShort ? "" : "Ad", name, notice.description);
}

IronSourceSegment DescribePlayer() {
    constexpr int SESSIONS_OF_A_NEW_PLAYER = 3;
    const LaunchFacts& launch = SavedData::Launch();
    // The limit is inclusive: session 3 still sends "1", session 4 sends "0".
    const bool isNew = launch.sessionNumber <= SESSIONS_OF_A_NEW_PLAYER;
    return {static_cast<int64_t>(launch.firstLaunchTimestamp),
            {{"newUser", launch.isFirstRun ? "1" : "0"}, {"under3SessionsUser", isNew ? "1" : "0"}}};
}

}  // namespace

void IronSourceWrapper::SetData(const AppConfigAdNetwork& network) {
    AdService::SetData(network);
    const AppConfigAdNetworkSettings& settings = network.settings;
    appKey = KeyForPlayer(settings.key1, settings.key1NoComp);
    interstitialUnit = KeyForPlayer(settings.key2, settings.key2NoComp);
    rewardedUnit = KeyForPlayer(settings.key3, settings.key3NoComp);
    // The banner's unit comes from the game's settings, while the other keys come with the
    // network's configuration.
    bannerUnit = engine::Settings::Read<IronSourceSettings>("ironSource").bannerAdUnit;
}

void IronSourceWrapper::Init() {
    IronSourceSdk& sdk = IronSourceSdk::Instance();
    SDKDebug::InitDebugService(SERVICE);
    // Without a key there is no subscription either, so OnInitialized, which enables the service,
    // is never reached.
    if (appKey.empty()) {
        return;
    }
    if (SDKDebug::IsServiceInTestMode(SERVICE)) {
        sdk.SetMetaData("is_test_suite", "enable");
        sdk.ValidateIntegration();
    }
    // Privacy data and segment go before Init, so that the library has them from its start.
    SetPrivacyMetaData(sdk);
    sdk.SetSegment(DescribePlayer());
    Log("Initializing");
    sdk.Init(appKey);
    IronSourceSdk::Told().Subscribe(this, &IronSourceWrapper::OnNotice);  // it answers in a later frame
}

void IronSourceWrapper::OnInitialized() {
    Log("Initialized");
    // A repeated notice must not create the ads again, since CreateAd is meant to be called once
    // for each type, nor turn ShowingAd back into Enabled.
    if (state != State::Disabled) {
        return;
    }
    IronSourceSdk& sdk = IronSourceSdk::Instance();
    sdk.CreateAd(AdData::TYPE_INTERSTITIAL, interstitialUnit);
    sdk.CreateAd(AdData::TYPE_VIDEO, rewardedUnit);
    state = State::Enabled;
    if (SDKDebug::IsServiceInTestMode(SERVICE)) {
        sdk.LaunchTestSuite();
    }
}

void IronSourceWrapper::Update() {
    constexpr double LONGEST_WAIT = 1;  // for what the ad has earned
    AdService::Update();
    // An ad displayed at 10.0 s is tracked without earnings in the first update from 11.0 s on. If
    // its Impression came before Displayed, unreportedType is already empty and the call only
    // clears the time.
    if (displayTime && engine::Time::SinceStart() - *displayTime >= LONGEST_WAIT) {
        TryTrackImpression(nullptr);
    }
}

bool IronSourceWrapper::LoadAd(const std::shared_ptr<AdData>& ad, const AdPreferences& preferences) {
    if (state == State::Disabled || ad->state != AdData::State::Empty) {
        return false;
    }
    IronSourceSdk& sdk = IronSourceSdk::Instance();
    if (IsInterstitialOrVideo(ad->type)) {
        StartLoad(ad);
        // The library may still hold an ad of this type; it is then used at once instead of asking
        // for another.
        if (sdk.IsReady(ad->type)) {
            ad->SetLoaded();
        } else {
            sdk.Load(ad->type);
        }
        return true;
    }
    // Other types, and a banner without a unit, are refused and left empty.
    if (ad->type != AdData::TYPE_BANNER || bannerUnit.empty()) {
        ad->SetEmpty();
        return false;
    }
    Log("Load banner ad");
    // The ad holds its location weakly; if that is gone, the banner is loaded with an empty
    // placement.
    const auto place = ad->adLocation.lock();
    StartLoad(ad);
    sdk.LoadBanner({bannerUnit, place ? place->keyword : "", preferences});
    return true;
}

bool IronSourceWrapper::ShowAd(const std::shared_ptr<AdData>& ad) {
    AdService::ShowAd(ad);
    IronSourceSdk& sdk = IronSourceSdk::Instance();
    if (ad->type == AdData::TYPE_BANNER) {
        Log("Show banner ad");
        sdk.ShowBanner();
    }
    // A banner has been shown by now, yet the result is false and the state is not set to
    // ShowingAd: that is kept for full-screen ads.
    if (!IsInterstitialOrVideo(ad->type)) {
        return false;
    }
    // An ad that was loaded may be gone by the time it is to be shown. Setting it empty lets
    // LoadAd accept it again.
    if (!sdk.IsReady(ad->type)) {
        Log(fmt::format("{} ad is no longer available!",
                        ad->type == AdData::TYPE_VIDEO ? "Rewarded" : "Interstitial"));
        ad->SetEmpty();
        return false;
    }
    // Cleared before Show, so that a reward granted for the ad before can't count for this one.
    isRewarded = false;
    // The library holds one ad of each type, so showing it uses up that type and not just this ad.
    SetAdEmpty(std::nullopt, ad->type);
    sdk.Show(ad->type, locationShowing ? locationShowing->keyword : "");
    // From here on the ad waits to be tracked; the time limit begins only with its Displayed
    // notice.
    unreportedType = ad->type;
    displayTime.reset();
    state = State::ShowingAd;
    return true;
}

void IronSourceWrapper::HideBannerAd() {
    Log("Hide banner ad");
    IronSourceSdk::Instance().HideBanner();
}

void IronSourceWrapper::OnNotice(const IronSourceNotice& notice) {
    const std::string& type = notice.adType;
    if (!type.empty()) {
        Log(Describe(notice));
    }
    switch (notice.event) {
        case IronSourceEvent::Initialized:
            OnInitialized();
            break;
        case IronSourceEvent::InitializationFailed:
            Log("InitializationFailed: " + notice.description);
            break;
        case IronSourceEvent::Impression:
            OnImpression(notice.impression);
            break;
        case IronSourceEvent::Loaded:
            OnLoaded(type);
            break;
        case IronSourceEvent::LoadFailed:
            OnLoadFailed(notice);
            break;
        case IronSourceEvent::Displayed:
            // Only the first Displayed sets the time, so a repeated one can't lengthen the wait.
            if (IsShowing(type) && !displayTime) {
                displayTime = engine::Time::SinceStart();
            }
            break;
        case IronSourceEvent::DisplayFailed:
            EndShowing(type, false);
            break;
        case IronSourceEvent::Rewarded:
            // A reward once noted stays noted, and one for a type that isn't showing adds nothing.
            isRewarded |= IsShowing(type);
            break;
        case IronSourceEvent::Clicked:
            Track(EVENT_CLICK, type, impression ? &*impression : nullptr);
            break;
        case IronSourceEvent::Closed:
            OnClosed(type);
            break;
        case IronSourceEvent::InfoChanged:
        case IronSourceEvent::Collapsed:
        case IronSourceEvent::LeftApplication:
        case IronSourceEvent::Expanded:
            break;
    }
}

void IronSourceWrapper::OnLoaded(const std::string& adType) {
    // A repeated notice would otherwise be reported and tracked as another load.
    if (AreAll(adType, AdData::State::Loaded)) {
        return;
    }
    SetAdLoaded(std::nullopt, adType);
    if (IsInterstitialOrVideo(adType)) {
        ReportLoad(adType);
        Track(EVENT_LOADED, adType, nullptr);
    }
}

void IronSourceWrapper::OnLoadFailed(const IronSourceNotice& notice) {
    if (AreAll(notice.adType, AdData::State::Empty)) {
        return;
    }
    SetAdEmpty(std::nullopt, notice.adType);
    // A failure without a code empties the ads but is not reported. Code 12 would be reported as
    // "failedToLoad_code_12".
    if (IsInterstitialOrVideo(notice.adType) && notice.errorCode) {
        ReportLoad(notice.adType, fmt::format("failedToLoad_code_{}", *notice.errorCode));
    }
}

void IronSourceWrapper::OnClosed(const std::string& adType) {
    // An interstitial counts as watched once it closes, a video only if Rewarded came before. This
    // works because Closed comes after all other notices of an ad.
    if (EndShowing(adType, isRewarded || adType == AdData::TYPE_INTERSTITIAL)) {
        Track(EVENT_FINISHED, adType, impression ? &*impression : nullptr);
    }
}

void IronSourceWrapper::OnImpression(const IronSourceImpression& told) {
    // Replaces the data told before and stays stored after tracking, because later clicks and the
    // closing are tracked with it.
    ImpressionData& data = impression.emplace();
    data.impressionId = told.auctionId;
    data.adPlacement = told.placement;
    data.adPlatform = "IronSource";
    data.adSource = told.adNetwork;
    data.adUnitId = told.instanceId;
    data.adUnitName = told.instanceName;
    data.adFormat = told.adFormat;
    data.currency = "USD";
    // Earnings that the library doesn't tell become 0.
    data.value = told.revenue.value_or(0);
    TryTrackImpression(&data);
}

void IronSourceWrapper::TryTrackImpression(const ImpressionData* data) {
    displayTime.reset();
    // Reading the type also empties it, so the second of the two callers, OnImpression or Update,
    // finds nothing left to track.
    const std::string type = std::exchange(unreportedType, "");
    if (!type.empty()) {
        Log(fmt::format("AdImplementation tracking impression event for {}, Impression Data is null: {}",
                        type, !data));
        Track(EVENT_SHOW, type, data);
    }
}

void IronSourceWrapper::Track(const char* event, const std::string& adType, const ImpressionData* data) {
    TrackEvent(event, locationShowing.get(), adType, data, true);
}

}  // namespace Varnholt
