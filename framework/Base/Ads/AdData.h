#pragma once

#include <memory>
#include <string>

#include "engine/base/Ref.h"
#include "framework/Base/Ads/AdLocation.h"

namespace Varnholt {

class AdService;

/// One ad unit of a network: whether an ad is ready, and when to ask for the next one. Several places may
/// share it. The core makes it and counts its times down; the network's adapter says how loading goes.
struct AdData {
    static constexpr const char* TYPE_INTERSTITIAL = "interstitial";
    static constexpr const char* TYPE_INTERSTITIAL_VIDEO = "interstitial_video";
    static constexpr const char* TYPE_STATIC = "static";
    static constexpr const char* TYPE_VIDEO = "video";  // the one with a reward
    static constexpr const char* TYPE_BANNER = "banner";
    static constexpr const char* TYPE_MORE_APPS = "more_apps";
    static constexpr const char* TYPE_PANEL = "panel";
    static constexpr const char* TYPE_PLAYABLE = "playable";
    static constexpr const char* TYPE_IN_GAME = "in_game";

    enum class State { Empty, Loading, Loaded };

    int adNetworkId = 0;
    std::string key;        // for children
    std::string keyNoComp;  // for players above the age of children's protection
    std::string type;

    State state = State::Empty;
    bool isCached = false;      // the network holds one ready; it may hold several, so this stays
    double preloadTimeout = 0;  // seconds until a load counts as failed, or until the next try
    int maxAttempts = -1;       // below 0 there is no limit
    int attempt = 0;            // how many have failed; -1 after a success
    int loadTime = 0;           // of the last load, in milliseconds
    double loadStart = 0;       // by the clock that never stands still
    engine::Ref<AdService> adService{};
    std::weak_ptr<AdLocation> adLocation;  // the place that it serves now

    /// Takes the adapter's limit of attempts too. With another one it begins anew.
    void SetAdService(AdService& service);

    void SetStartedLoading();
    void SetLoaded();
    void SetCached() { isCached = true; }
    /// The ad was shown, or there was none: the next try comes at once after a success, and later after each
    /// further failure.
    void SetEmpty();

    bool IsReady() const { return state == State::Loaded || isCached; }
    bool CanLoadAd() const { return maxAttempts < 0 || attempt < maxAttempts; }

    /// The pause before the next try, in seconds: 3 after the first failure, then twice as long each time.
    static int GetTimeoutLength(int failures);

private:
    void SetMaxAttempts();
    void MeasureLoad();
};

}  // namespace Varnholt
