#include "framework/Base/AdServices.h"

#include <vector>

#include "framework/Base/AppConfig.h"
#include "framework/Base/PrivacySettings.h"

namespace Varnholt::AdServices {

namespace {

State state = State::Disabled;
std::vector<IAdServiceInitBlocker*> initBlockers;

bool IsHeldBack() {
    const PrivacySettings::Facts& privacy = PrivacySettings::Current();
    const bool isWaitingForPlayer =
        state == State::WaitingForPrivacySettings && (privacy.isInitLocked || !privacy.isCollected);
    return isWaitingForPlayer || AppConfig::GetState() != AppConfig::State::Loaded ||
           std::ranges::any_of(initBlockers, [](IAdServiceInitBlocker* each) { return each->ShouldBlock(); });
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
        SetState(State::Disabled);  // there is no network to show ads from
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

bool CanShowAd(const std::string&) {
    return false;
}

bool ShowAd(const std::string&, OnAdFinished) {
    return false;
}

bool RewardedAdsEnabled() {
    const bool isSwitchedOff = AppConfig::HasSettings() && !AppConfig::Settings().rewardedAdsEnabled;
    return state != State::Disabled && !isSwitchedOff;
}

void AddInitBlocker(IAdServiceInitBlocker& blocker) {
    initBlockers.push_back(&blocker);
}

}  // namespace Varnholt::AdServices
