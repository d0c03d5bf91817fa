#pragma once

#include <string>

#include "engine/base/Event.h"

namespace Varnholt {

/// Something that must be over before ads begin.
class IAdServiceInitBlocker {
public:
    virtual ~IAdServiceInitBlocker() = default;
    virtual bool ShouldBlock() = 0;
};

/// The places in the game that may show an ad.
namespace AdLocation {
inline constexpr const char* KEYWORD_BRANCH_START_END = "branch_start_end";
inline constexpr const char* KEYWORD_WATCH_AD_BUTTON = "watch_ad_button";
}  // namespace AdLocation

/// A network that shows ads over the whole game, one at a time. It takes its own flag down when the ad is
/// over.
class AdService {
public:
    bool isShowingAd = false;
    bool isAdCompleted = false;  // whether the last one was watched to its end

    virtual ~AdService() = default;

    virtual bool HasAd(const std::string& keyword) const = 0;
    virtual void ShowAd(const std::string& keyword) = 0;
};

/// Shows ads from the networks that the build has. Without any it switches itself off as soon as the
/// configuration is there. The framework's root drives it.
namespace AdServices {

enum class State { Disabled, LoadingConfig, WaitingForPrivacySettings, Enabled, ShowingAd };

/// Told whether the ad was watched to its end.
using OnAdFinished = engine::Callback<void(bool isCompleted)>;

void Init();
void Update();
void OnApplicationPause(bool isPaused);

State GetState();
void SetState(State state);
engine::Event<void(State)>& StateChanged();

bool CanShowAd(const std::string& keyword);
/// False, and the callback is dropped, when no ad can be shown. Otherwise it comes once, also for an ad that
/// never ends: after a minute it counts as not completed.
bool ShowAd(const std::string& keyword, OnAdFinished whenFinished = {});
bool RewardedAdsEnabled();

void AddInitBlocker(IAdServiceInitBlocker& blocker);
/// Before the configuration is there.
void AddService(AdService& service);

}  // namespace AdServices

}  // namespace Varnholt
