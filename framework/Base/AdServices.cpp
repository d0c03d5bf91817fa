/*
 * Runs the ads as a state machine that Update drives. Init leads to LoadingConfig, or leaves
 * WaitingForPrivacySettings as it is; once nothing holds it back, the networks and places are set
 * up and the state becomes Enabled or Disabled. While Enabled, ads are kept loading and ShowAd may
 * hand one to its network, which leads to ShowingAd. There the service is polled until its ad is
 * over, and then the state returns to Enabled and the caller gets his answer. All of this shares
 * one unlocked object, so the calls belong on one thread.
 */
#include "framework/Base/AdServices.h"

#include <algorithm>
#include <utility>

#include "engine/base/Time.h"
#include "engine/sound/Sound.h"
#include "framework/Base/Ads/AdNetworks.h"
#include "framework/Base/Ads/AdPlacements.h"
#include "framework/Base/Ads/AdService.h"
#include "framework/Base/Ads/TestAdsWrapper.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/PrivacySettings.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/VarnLogger.h"
#include "framework/Base/VarnPulseListener.h"

namespace Varnholt::AdServices {

namespace {

constexpr float LONGEST_AD = 60;  // seconds of running frames, before nobody waits for its end any more

struct Core {
    State state = State::Disabled;
    bool isInitialized = false;
    std::vector<IAdServiceInitBlocker*> initBlockers;
    AdNetworks networks;
    std::vector<std::unique_ptr<TestAdsWrapper>> testServices;
    AdPlacements placements;
    AdPreferences loadPreferences;
    AdOffset panelOffset;
    ShownAds shown;

    // Goes together with onAdFinished: ShowAd sets both before the state becomes ShowingAd, and
    // EndShowing clears both.
    AdService* activeService = nullptr;  // shows an ad
    OnAdFinished onAdFinished;
    float secondsShown = 0;
    bool isGameSilent = false;
    // Seconds left before a forced ad may come. Update lowers it in every state, also far below 0.
    double forcedAdsTimeout = 0;
    int nextAdDelay = 0;
};

Core core;

// The player's answers count only in WaitingForPrivacySettings; in LoadingConfig nobody waits for
// them. The blockers are asked last, and only when the configuration is loaded.
bool IsHeldBack() {
    const PrivacySettings::Facts& privacy = PrivacySettings::Current();
    const bool isWaitingForPlayer =
        core.state == State::WaitingForPrivacySettings && (privacy.isInitLocked || !privacy.isCollected);
    return isWaitingForPlayer || AppConfig::GetState() != AppConfig::State::Loaded ||
           std::ranges::any_of(core.initBlockers,
                               [](IAdServiceInitBlocker* each) { return each->ShouldBlock(); });
}

void ReadAppConfig() {
    const PrivacySettings::Facts& privacy = PrivacySettings::Current();
    const AppConfigSettings& settings = AppConfig::Settings();
    // Set before the early exit below, so a configuration that switches ads off counts as read
    // too.
    core.isInitialized = true;
    VarnLogger::Log(fmt::format("Initializing AdServices with age over {}, age {}, data {}",
                                privacy.isAgeOverKidsProtectionLimit, privacy.userAge,
                                privacy.hasConsentToCollectData));
    if (!settings.adsEnabled) {
        SetState(State::Disabled);
        return;
    }
    // The networks start first, since the places are read against the list of services that
    // results.
    core.networks.Start();
    core.placements.Read(core.networks.Services());
    core.forcedAdsTimeout = settings.firstAdDelay;
    core.nextAdDelay = settings.nextAdDelay;
    if (core.placements.UniqueAds().empty()) {
        SetState(State::Disabled);
    } else if (core.state != State::Disabled) {  // a network may have switched everything off
        VarnLogger::Log("AdServices.ReadAppConfig 3");
        SetState(State::Enabled);
    }
}

// Whatever one of them throws, the others hear of it too.
template <class Call>
void TellNetworks(const char* deed, Call call) {
    for (AdService* each : core.networks.Services()) {
        TryWithNetwork(*each, deed, [&] {
            call(*each);
            // TryWithNetwork wants to hear whether the call worked. These calls have no answer, so
            // coming through without a throw counts as success.
            return true;
        });
    }
}

// Needs an active service; both callers check for one first.
void StopActiveService() {
    TryWithNetwork(*core.activeService, "stop", [] {
        core.activeService->StopShowing();
        return true;
    });
}

// One timer serves two purposes: for a loading ad it is the time until the load counts as failed,
// for an empty one the pause before the next try. A first load without an answer is given up after
// 10 seconds, SetEmpty then sets 3 seconds, and after those the network is asked again. Since this
// runs only while Enabled, the timers stand still while an ad is on the screen.
void KeepAdsLoaded() {
    const float seconds = engine::Time::CappedDelta();
    for (const std::shared_ptr<AdData>& ad : core.placements.UniqueAds()) {
        if (ad->state == AdData::State::Loaded) {
            continue;
        }
        ad->preloadTimeout -= seconds;
        if (ad->preloadTimeout > 0) {
            continue;
        }
        if (ad->state == AdData::State::Loading) {
            ad->SetEmpty();
        } else if (AdService& service = *ad->adService;
                   ad->CanLoadAd() && service.GetState() != AdService::State::Disabled) {
            TryWithNetwork(service, "load ad from", [&] { return service.LoadAd(ad, core.loadPreferences); });
        }
    }
}

void ChangeState(State newState) {
    // The new state is in place before the event, so a listener that calls GetState sees it.
    // Setting the same state again raises nothing.
    if (std::exchange(core.state, newState) != newState) {
        StateChanged().Raise(newState);
    }
}

// Forgets the ad before anybody is told, since whoever is may ask for the next one at once.
void EndShowing(bool isCompleted, State nextState) {
    const OnAdFinished whenFinished = std::exchange(core.onAdFinished, {});
    core.activeService = nullptr;
    // The pause begins at the end of an ad, and also after one that the player asked for himself.
    ResetForcedAdTimeout();
    // Must come before the callback: ShowAd refuses in any state but Enabled, so the caller could
    // not ask for another ad from there.
    ChangeState(nextState);
    engine::Guard([&] { whenFinished(isCompleted); });
}

// The adapter reports the end by leaving its own ShowingAd state, and isAdCompleted must be right
// by then, since it is read at that moment. An ad that runs past the limit is stopped and counts
// as not completed.
void WatchAd() {
    if (!core.activeService) {
        return;
    }
    if (core.activeService->GetState() != AdService::State::ShowingAd) {
        EndShowing(core.activeService->isAdCompleted, State::Enabled);
        return;
    }
    core.secondsShown += engine::Time::CappedDelta();
    if (core.secondsShown > LONGEST_AD) {
        StopActiveService();
        EndShowing(false, State::Enabled);
    }
}

// Whether an ad may come here at all now.
bool IsAllowed(const std::string& keyword) {
    // Two conditions besides the state: a forced place waits for its pause, and the paid edition
    // shows ads at soft places only. With 12 seconds of pause left, "between_scenes" is refused
    // while "reward_coins" passes; in the paid edition both are refused and "map_panel" passes.
    const bool isPaidEdition = AppConfig::BundleIdPostfix() == AppConfig::BUNDLE_ID_POSTFIX_FULL;
    return core.state == State::Enabled &&
           (!AdLocation::IsLocationForced(keyword) || CanShowForcedAd(keyword)) &&
           (!isPaidEdition || AdLocation::IsLocationSoft(keyword));
}

void ReportMisconfiguration(const std::string& keyword) {
    const auto place = std::ranges::find(AppConfig::Ads(), keyword, &AppConfigLocation::keyword);
    // A place that the configuration doesn't mention is passed over in silence. One that is listed
    // without any ads is reported, since none_of holds for an empty list.
    if (place != AppConfig::Ads().end() && std::ranges::none_of(place->ad, &AppConfigAd::enabled)) {
        VarnLogger::LogError("App config does not contain any enabled ads for '" + keyword + "' keyword");
        SDKDebug::ErrorShown().Raise("Ad Services Error. Check Console!");
        VarnPulseListener::Instance().TrackAdMisconfiguration(keyword, place->ad);
    }
}

}  // namespace

// The delays are stopgaps until ReadAppConfig brings those of the configuration. A wait for the
// privacy settings that has already begun is kept, because LoadingConfig would no longer ask for
// the player's answers.
void Init() {
    constexpr int USUAL_DELAY = 90;
    core.forcedAdsTimeout = 0;
    core.nextAdDelay = USUAL_DELAY;
    if (core.state != State::WaitingForPrivacySettings) {
        SetState(State::LoadingConfig);
    }
}

void Update() {
    core.forcedAdsTimeout -= engine::Time::CappedDelta();
    const bool isAdHeard =
        core.activeService && core.activeService->GetState() == AdService::State::ShowingAd;
    // The volume is touched only when the answer changes, not in each frame. An ad that WatchAd
    // ends further down gives the sound back in the next call.
    if (std::exchange(core.isGameSilent, isAdHeard) != isAdHeard) {
        engine::Sound::SetVolume(isAdHeard ? 0 : 1);
    }
    // Comes before the switch, so that WatchAd and KeepAdsLoaded see what the adapters found out
    // in this same call.
    if (core.state != State::Disabled && core.state != State::LoadingConfig) {
        TellNetworks("update", [](AdService& each) { each.Update(); });
    }
    switch (core.state) {
        case State::Disabled:
            break;
        case State::LoadingConfig:
        case State::WaitingForPrivacySettings:
            if (!IsHeldBack()) {
                ReadAppConfig();
            }
            break;
        case State::Enabled:
            KeepAdsLoaded();
            break;
        case State::ShowingAd:
            WatchAd();
            break;
    }
}

void OnApplicationPause(bool isPaused) {
    TellNetworks("pause", [=](AdService& each) { each.OnApplicationPause(isPaused); });
}

State GetState() {
    return core.state;
}

// Leaving ShowingAd by this way stops the ad and answers its caller with false. EndShowing clears
// the active service before it changes the state, so a listener that calls back into here doesn't
// stop the ad twice.
void SetState(State newState) {
    if (core.activeService && core.state == State::ShowingAd && newState != State::ShowingAd) {
        StopActiveService();
        EndShowing(false, newState);
    } else {
        ChangeState(newState);
    }
}

engine::Event<void(State)>& StateChanged() {
    // Made at the first call, so others can subscribe even while global variables are still being
    // set up.
    static engine::Event<void(State)> event;
    return event;
}

bool IsAdReady(const std::string& keyword) {
    return IsAllowed(keyword) && core.placements.IsReady(keyword);
}

bool CanShowAd(const std::string& keyword) {
    const bool isReady = IsAdReady(keyword);
    // Asked once more to tell the reasons apart: a running pause or a switched-off state is a
    // normal refusal, and only a permitted place without a ready ad is worth a report.
    if (!isReady && IsAllowed(keyword)) {
        ReportMisconfiguration(keyword);
    }
    return isReady;
}

// Tries the selected entries in turn until a network begins to show; one that fails makes way for
// the next.
bool ShowAd(const std::string& keyword, OnAdFinished whenFinished, const AdShowParameters& parameters) {
    if (!CanShowAd(keyword)) {
        return false;
    }
    for (const std::shared_ptr<AdLocation>& each : core.placements.Select(keyword)) {
        const std::shared_ptr<AdData> ad = each->ad;
        AdService& service = *ad->adService;
        // Several places may share this ad, so it has to know before the call which of them it
        // serves now.
        ad->adLocation = each;
        const bool isInGame = static_cast<bool>(parameters.inGameAdUnit);
        const bool hasBegun = TryWithNetwork(service, "show ad from", [&] {
            return isInGame ? service.ShowInGameAd(ad, parameters) : service.ShowAd(ad);
        });
        if (!hasBegun) {
            continue;
        }
        // An ad within the game leaves the state at Enabled: loading goes on, and a full-screen ad
        // can still be shown beside it.
        if (!isInGame) {
            const PrivacySettings::Facts& privacy = PrivacySettings::Current();
            VarnLogger::Log(fmt::format("AdServices.ShowAd, service: {}, no_comp: {}, data: {}",
                                        service.serviceId, privacy.isAgeOverKidsProtectionLimit,
                                        privacy.hasConsentToCollectData));
            // All three are set before the state changes, since a listener may break the ad off at
            // once, and SetState needs the active service for that.
            core.activeService = &service;
            core.onAdFinished = std::move(whenFinished);
            core.secondsShown = 0;
            SetState(State::ShowingAd);
        }
        return true;
    }
    return false;
}

// Also true while the configuration is still loading: without settings, nothing counts as switched
// off.
bool RewardedAdsEnabled() {
    const bool isSwitchedOff = AppConfig::HasSettings() && !AppConfig::Settings().rewardedAdsEnabled;
    return core.state != State::Disabled && !isSwitchedOff;
}

// False for a place that isn't forced, whatever the timer says. Exactly 0 still waits.
bool CanShowForcedAd(const std::string& keyword) {
    return AdLocation::IsLocationForced(keyword) && core.forcedAdsTimeout < 0;
}

void ResetForcedAdTimeout() {
    // Never shortens a wait. With a delay of 90, a timer at -12 goes to 90, while one with 120
    // seconds left stays at 120.
    core.forcedAdsTimeout = std::max<double>(core.forcedAdsTimeout, core.nextAdDelay);
}

void HidePanelAd(bool isAnimated) {
    TellNetworks("hide the panel of", [=](AdService& each) { each.HidePanelAd(isAnimated); });
}

void HideBannerAd() {
    TellNetworks("hide the banner of", [](AdService& each) { each.HideBannerAd(); });
}

void SetPanelAdOffset(const AdOffset& offset) {
    core.panelOffset = offset;
}
AdOffset GetPanelAdOffset() {
    return core.panelOffset;
}

// Handed over with each later LoadAd; ads that are loading or loaded already are not asked for
// anew.
void SetAdLoadPreferences(const AdPreferences& preferences) {
    core.loadPreferences = preferences;
}

// Only the address is kept and nothing takes it out again, so the blocker must outlive every later
// wait for the configuration.
void AddInitBlocker(IAdServiceInitBlocker& blocker) {
    core.initBlockers.push_back(&blocker);
}

void AddService(AdService& service) {
    core.networks.Register(service);
}

engine::Event<void()>& AdImpression() {
    static engine::Event<void()> event;
    return event;
}

engine::Event<void(const std::string&, const std::string&, bool)>& AdEnded() {
    static engine::Event<void(const std::string&, const std::string&, bool)> event;
    return event;
}

const ShownAds& Shown() {
    return core.shown;
}

void CountShownAd(const std::string& adType) {
    const std::pair<const char*, int*> counts[] = {
        {AdData::TYPE_INTERSTITIAL, &core.shown.interstitials},
        {AdData::TYPE_INTERSTITIAL_VIDEO, &core.shown.interstitialVideos},
        {AdData::TYPE_VIDEO, &core.shown.rewardedVideos},
        {AdData::TYPE_PLAYABLE, &core.shown.playables},
        {AdData::TYPE_IN_GAME, &core.shown.inGameAds},
    };
    for (const auto& [type, count] : counts) {
        *count += type == adType;
    }
    // Worked out anew from its parts. Two interstitials, one rewarded video and three playables
    // give 3.
    core.shown.total = core.shown.interstitials + core.shown.interstitialVideos + core.shown.rewardedVideos;
}

bool IsInitialized() {
    return core.isInitialized;
}

const std::vector<std::shared_ptr<AdLocation>>& AdLocations() {
    return core.placements.Locations();
}

const std::vector<std::shared_ptr<AdData>>& UniqueAds() {
    return core.placements.UniqueAds();
}

double ForcedAdTimeout() {
    return core.forcedAdsTimeout;
}

// The 5 seconds replace even a longer wait. The 1 takes effect through ResetForcedAdTimeout, when
// an ad ends.
void ShortenTimers() {
    core.nextAdDelay = 1;
    core.forcedAdsTimeout = 5;
}

void SetupTestAds() {
    // Held by pointer, so that earlier wrappers keep their address when the list grows.
    auto& service = *core.testServices.emplace_back(std::make_unique<TestAdsWrapper>());
    service.title = "Test ads";
    service.Init();
    core.networks.Add(service);
    core.placements.ReadForTests(service);
}

// Sets neither state nor callback, so by itself it silences the game but starts no watch over the
// ad's end.
void SetActiveService(AdService& service) {
    core.activeService = &service;
}

}  // namespace Varnholt::AdServices
