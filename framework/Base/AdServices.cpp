#include "framework/Base/AdServices.h"

#include <algorithm>
#include <vector>

#include "engine/base/Time.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/PrivacySettings.h"

namespace Varnholt::AdServices {

namespace {

constexpr float LONGEST_AD = 60;  // seconds, before nobody waits for its end any more

State state = State::Disabled;
std::vector<IAdServiceInitBlocker*> initBlockers;
std::vector<AdService*> services;
AdService* activeService = nullptr;  // shows an ad
OnAdFinished onAdFinished;
float secondsShown = 0;

bool IsHeldBack() {
    const PrivacySettings::Facts& privacy = PrivacySettings::Current();
    const bool isWaitingForPlayer =
        state == State::WaitingForPrivacySettings && (privacy.isInitLocked || !privacy.isCollected);
    return isWaitingForPlayer || AppConfig::GetState() != AppConfig::State::Loaded ||
           std::ranges::any_of(initBlockers, [](IAdServiceInitBlocker* each) { return each->ShouldBlock(); });
}

State StateAfterStart() {
    const AppConfigSettings& settings = AppConfig::Settings();
    const bool isWanted = settings.interstitialAdsEnabled || settings.rewardedAdsEnabled;
    return isWanted && !services.empty() ? State::Enabled : State::Disabled;
}

AdService* FindServiceFor(const std::string& keyword) {
    const auto found =
        std::ranges::find_if(services, [&](const AdService* each) { return each->HasAd(keyword); });
    return state == State::Enabled && found != services.end() ? *found : nullptr;
}

void WatchAd() {
    secondsShown += engine::Time::CappedDelta();
    if (activeService->isShowingAd && secondsShown < LONGEST_AD) {
        return;
    }
    const bool isCompleted = !activeService->isShowingAd && activeService->isAdCompleted;
    activeService = nullptr;
    SetState(State::Enabled);
    std::exchange(onAdFinished, {})(isCompleted);
}

}  // namespace

void Init() {
    if (state != State::WaitingForPrivacySettings) {
        SetState(State::LoadingConfig);
    }
}

void Update() {
    const bool isStarting = state == State::LoadingConfig || state == State::WaitingForPrivacySettings;
    if (isStarting && !IsHeldBack()) {
        SetState(StateAfterStart());
    }
    if (activeService) {
        WatchAd();
    }
}

void OnApplicationPause(bool) {}

State GetState() {
    return state;
}

void SetState(State newState) {
    if (std::exchange(state, newState) != newState) {
        StateChanged().Raise(newState);
    }
}

engine::Event<void(State)>& StateChanged() {
    static engine::Event<void(State)> event;
    return event;
}

bool CanShowAd(const std::string& keyword) {
    return FindServiceFor(keyword) != nullptr;
}

bool ShowAd(const std::string& keyword, OnAdFinished whenFinished) {
    AdService* service = FindServiceFor(keyword);
    if (!service) {
        return false;
    }
    activeService = service;
    onAdFinished = std::move(whenFinished);
    secondsShown = 0;
    service->isAdCompleted = false;
    service->isShowingAd = true;
    SetState(State::ShowingAd);
    if (!engine::Guard([&] { service->ShowAd(keyword); })) {
        service->isShowingAd = false;
        activeService = nullptr;
        onAdFinished = {};
        SetState(State::Enabled);
        return false;
    }
    return true;
}

bool RewardedAdsEnabled() {
    const bool isSwitchedOff = AppConfig::HasSettings() && !AppConfig::Settings().rewardedAdsEnabled;
    return state != State::Disabled && !isSwitchedOff;
}

void AddInitBlocker(IAdServiceInitBlocker& blocker) {
    initBlockers.push_back(&blocker);
}

void AddService(AdService& service) {
    services.push_back(&service);
}

}  // namespace Varnholt::AdServices
