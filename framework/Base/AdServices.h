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
/// False, and the callback is dropped, when no ad can be shown.
bool ShowAd(const std::string& keyword, OnAdFinished whenFinished = {});
bool RewardedAdsEnabled();

void AddInitBlocker(IAdServiceInitBlocker& blocker);

}  // namespace AdServices

}  // namespace Varnholt
