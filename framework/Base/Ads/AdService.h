#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Event.h"
#include "framework/Base/Ads/AdData.h"
#include "framework/Base/Ads/AdNetworkIds.h"
#include "framework/Base/Ads/AdPreferences.h"
#include "framework/Base/AppConfigData.h"
#include "framework/Base/ImpressionData.h"

namespace Varnholt {

/// Base of the adapters, one for each ad network. The core of the ads (AdServices) drives it: it starts those
/// networks that the configuration names, keeps their units loaded and asks them to show. An adapter tells
/// what its network does by SetAdLoaded, SetAdEmpty, AdCompleted and TrackEvent, always on the main thread.
///
/// An adapter whose library is not in the build throws from Init; the core then goes on without it.
class AdService : public engine::Tracked {
public:
    enum class State { Disabled, Enabled, ShowingAd };

    State GetState() const { return state; }
    /// Testers may switch a network off, and on again. An ad that is on the screen is broken off.
    void SetEnabled(bool isEnabled);

    // What the core asks.

    /// The network's record, each time the configuration is read.
    virtual void SetData(const AppConfigAdNetwork& network);
    virtual void Init() {}
    virtual void Update();
    virtual void OnApplicationPause(bool) {}

    /// False when no load was begun.
    virtual bool LoadAd(const std::shared_ptr<AdData>&, const AdPreferences&) { return true; }
    /// Whether a full-screen ad has begun; it lasts until the state is no longer ShowingAd. Adapters call
    /// this first, then their network, and set the state themselves.
    virtual bool ShowAd(const std::shared_ptr<AdData>& ad);
    virtual bool ShowInGameAd(const std::shared_ptr<AdData>& ad, const AdShowParameters&);
    virtual void HidePanelAd(bool /*isAnimated*/) {}
    virtual void HideBannerAd() {}
    /// The core waits for the present ad no longer. Whatever the network tells of it later counts for
    /// nothing.
    virtual void StopShowing();

    virtual void OnAddInGameAdUnit(InGameAdUnit&) {}
    virtual void OnRemoveInGameAdUnit(InGameAdUnit&) {}

    // What the network's notices come to. Without a key they mean every unit of the type.

    void SetAdLoaded(const std::optional<std::string>& key, const std::string& type);
    void SetAdCached(const std::optional<std::string>& key, const std::string& type);
    /// There is no ad: it was shown, or could not be loaded.
    void SetAdEmpty(const std::optional<std::string>& key, const std::string& type);
    /// None when there is no such unit.
    std::optional<AdData::State> GetAdState(const std::optional<std::string>& key,
                                            const std::string& type) const;

    /// The network has reported the present ad as seen. False when it had done so before.
    bool AdStarted() { return !std::exchange(hasAdStarted, true); }
    /// Ends the showing; does nothing when none is on. Who watched for longer than the configuration's
    /// reward time has earned it, whatever the network says.
    void AdCompleted(bool isCompleted);

    static constexpr const char* EVENT_INITIALIZED = "initialized";
    static constexpr const char* EVENT_REQUEST = "request";
    static constexpr const char* EVENT_LOADED = "load";
    static constexpr const char* EVENT_SHOW = "show";
    static constexpr const char* EVENT_REVENUE = "revenue";
    static constexpr const char* EVENT_CLICK = "click";
    static constexpr const char* EVENT_FINISHED = "finished";

    /// Counts what was shown and tells the analytics. The place and the impression may be none.
    void TrackEvent(const std::string& event, const AdLocation* location, const std::string& adType,
                    const ImpressionData* impression, bool isForThirdParties);

    /// The two types that fill the screen until the network closes them.
    static bool IsInterstitialOrVideo(const std::string& adType) {
        return adType == AdData::TYPE_INTERSTITIAL || adType == AdData::TYPE_VIDEO;
    }

    /// What one ad of this type earns in the player's country; none when nobody knows.
    std::optional<double> TryGetImpressionRate(const std::string& adType) const;

    const int serviceId;
    std::string title;                         // the network's name
    std::vector<std::shared_ptr<AdData>> ads;  // the units that the core has given to this adapter
    std::shared_ptr<AdData> adShowing;         // the last one that was shown, and where
    std::shared_ptr<AdLocation> locationShowing;
    bool hasAdStarted = false;   // the network has reported an impression
    bool isAdCompleted = false;  // whether the last showing counts as watched
    bool isInTestMode = false;
    std::optional<AppConfigAdImpressionRate> adImpressionRate;

    // How often loading may fail, for each type of ad; below 0 there is no limit.
    int maxInterstitialAttempts = -1, maxInterstitialVideoAttempts = -1, maxRewardedVideoAttempts = -1;
    int maxPanelAttempts = -1, maxBannerAttempts = -1, maxInGameAttempts = -1;

protected:
    explicit AdService(int serviceId);

    State state = State::Disabled;  // the core asks only an enabled one for ads

    // What several adapters need. A network may tell a thing twice, late, or of an ad that nobody watches.

    /// The key that the network has for players of this age.
    static const std::string& KeyForPlayer(const std::string& key, const std::string& keyNoComp);

    /// Whether an ad of this type is on the screen.
    bool IsShowing(const std::string& adType) const;
    /// AdCompleted, but only for an ad of this type. False when none is on the screen.
    bool EndShowing(const std::string& adType, bool isCompleted);
    /// Whether all units of this type are in this state, so that a notice of it is no news.
    bool AreAll(const std::string& adType, AdData::State adState) const;

    /// Marks the unit as loading, and keeps it for ReportLoad.
    void StartLoad(const std::shared_ptr<AdData>& ad);
    /// Tells the telemetry how a load went: that of the unit, or the last one of this type, if any.
    void ReportLoad(const AdData& ad, const std::string& failReason = "") const;
    void ReportLoad(const std::string& adType, const std::string& failReason = "") const;

    /// For networks that don't tell what an ad earned: what the configuration expects of one, if anything.
    std::optional<ImpressionData> EstimateImpression(const std::string& platform,
                                                     const std::string& adType) const;

private:
    template <class Change>
    void ForEachAd(const std::optional<std::string>& key, const std::string& type, Change change) const;

    std::map<std::string, std::shared_ptr<AdData>> lastLoads;  // by the type of ad

    double showStart = 0;        // by the clock that never stands still
    float secondsUntilOver = 0;  // of running frames: a real ad stops them, so one that doesn't has gone
};

}  // namespace Varnholt
