#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "framework/Base/Ads/AdLocation.h"
#include "framework/Base/Ads/AdPreferences.h"

namespace engine {
class Camera;
}

namespace Varnholt {

struct AdData;
class AdService;
class InGameAdUnit;

/// Something that must be over before ads begin.
class IAdServiceInitBlocker {
public:
    virtual ~IAdServiceInitBlocker() = default;
    virtual bool ShouldBlock() = 0;
};

/// The one door to all ads. The game asks for one at a place, by its keyword; the core has the networks of
/// the configuration keep ads ready, chooses one, and tells the game how it ended. Without any network it
/// switches itself off as soon as the configuration is there. The framework's root drives it.
namespace AdServices {

enum class State { Disabled, LoadingConfig, WaitingForPrivacySettings, Enabled, ShowingAd };

/// Told whether the ad counts as watched, so that a reward is due.
using OnAdFinished = engine::Callback<void(bool isCompleted)>;

void Init();
void Update();
void OnApplicationPause(bool isPaused);

State GetState();
/// Testers and consent screens may set it too. An ad that is on the screen is broken off then.
void SetState(State state);
engine::Event<void(State)>& StateChanged();

/// Whether one could be shown now; for those who ask again and again.
bool IsAdReady(const std::string& keyword);
/// The same for somebody who wants one: he is told when the configuration has none for the place.
bool CanShowAd(const std::string& keyword);
/// False, and the callback is dropped, when no ad can be shown. Otherwise it comes once, also for an ad that
/// never ends: after a minute it counts as not completed. An ad within the game is none to wait for, so it
/// has no callback.
bool ShowAd(const std::string& keyword, OnAdFinished whenFinished = {},
            const AdShowParameters& parameters = {});
bool RewardedAdsEnabled();

/// Whether the pause between forced ads is over at this place.
bool CanShowForcedAd(const std::string& keyword);
void ResetForcedAdTimeout();

void HidePanelAd(bool isAnimated);
void HideBannerAd();
void SetPanelAdOffset(const AdOffset& offset);
AdOffset GetPanelAdOffset();
void SetAdLoadPreferences(const AdPreferences& preferences);

void AddInitBlocker(IAdServiceInitBlocker& blocker);
/// Before the configuration is there. The first with a network's number serves it.
void AddService(AdService& service);

// Surfaces in the game that can show ads.

void AddInGameAdUnit(InGameAdUnit& unit);
void RemoveInGameAdUnit(InGameAdUnit& unit);
const std::vector<InGameAdUnit*>& GetInGameAdUnits();
engine::Event<void(InGameAdUnit&)>& InGameAdUnitAdded();
engine::Event<void(InGameAdUnit&)>& InGameAdUnitRemoved();
/// The camera that sees them; the scene's main one unless another was set. May be none.
engine::Camera* MainCamera();
void SetMainCamera(engine::Camera* camera);
engine::Event<void(engine::Camera*)>& CameraChanged();

// For the analytics and those who test.

/// A full-screen ad was seen.
engine::Event<void()>& AdImpression();
/// A full-screen ad has ended.
engine::Event<void(const std::string& network, const std::string& adType, bool isCompleted)>& AdEnded();

/// How many ads of each type were shown in this run.
struct ShownAds {
    int interstitials = 0, interstitialVideos = 0, rewardedVideos = 0, playables = 0, inGameAds = 0;
    int total = 0;  // interstitials and videos
};
const ShownAds& Shown();
void CountShownAd(const std::string& adType);

/// Whether the configuration has been read.
bool IsInitialized();
const std::vector<std::shared_ptr<AdLocation>>& AdLocations();
const std::vector<std::shared_ptr<AdData>>& UniqueAds();
/// Seconds until a forced ad may show; below 0 it may.
double ForcedAdTimeout();
/// Forced ads come after 5 seconds, and then every second, until the configuration is read again.
void ShortenTimers();
/// Puts test ads (TestAdsWrapper) in the place of all networks, until the configuration is read again.
void SetupTestAds();
/// The game is silent while this one shows an ad that the core did not begin.
void SetActiveService(AdService& service);

}  // namespace AdServices

}  // namespace Varnholt
