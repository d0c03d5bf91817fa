#pragma once

#include <string>

#include "engine/base/Enums.h"
#include "framework/Base/OutsideLibrary.h"

namespace Varnholt {

/// Load is answered by Loaded or FailedToLoad; Show by FailedToShow, or by Closed after all others.
enum class KidozEvent {
    Loaded,
    FailedToLoad,
    FailedToShow,
    Impression,  // the ad is seen; an interstitial counts as watched now
    Shown,
    RewardReceived,  // a video was watched
    Closed           // the game goes on
};
ENUM_NAMES(KidozEvent, Loaded, FailedToLoad, FailedToShow, Impression, Shown, RewardReceived, Closed)

struct KidozNotice {
    KidozEvent event{};
    std::string adType;  // that of the ad, as in AdData: "interstitial" or "video"
    std::string value;   // in the library's own words, for testers
};

/// The library of the Kidoz network, as far as the game talks to it. It holds one ad of each type at a time,
/// shows none before it is asked to, and answers by notices.
class KidozSdk : public OutsideLibrary<KidozSdk, KidozNotice> {
public:
    static constexpr const char* NAME = "Kidoz library";

    virtual ~KidozSdk() = default;

    virtual void Init(const std::string& developerId, const std::string& securityToken) = 0;
    virtual void Load(const std::string& adType) = 0;
    virtual bool IsLoaded(const std::string& adType) = 0;
    virtual void Show(const std::string& adType) = 0;
};

}  // namespace Varnholt
