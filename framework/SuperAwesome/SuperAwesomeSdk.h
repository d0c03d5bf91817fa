#pragma once

#include <string>

#include "engine/base/Enums.h"
#include "framework/Base/OutsideLibrary.h"

namespace Varnholt {

/// Load is answered by one of the first four; Play by FailedToShow, or by Closed after all others.
enum class SuperAwesomeEvent {
    Loaded,
    Empty,  // the network has no ad at present
    FailedToLoad,
    AlreadyLoaded,
    Shown,  // the ad is seen; an interstitial counts as watched now
    FailedToShow,
    Clicked,
    Ended,  // a video, at its end: it was watched
    Closed  // the game goes on
};
ENUM_NAMES(SuperAwesomeEvent, Loaded, Empty, FailedToLoad, AlreadyLoaded, Shown, FailedToShow, Clicked, Ended,
           Closed)

struct SuperAwesomeNotice {
    SuperAwesomeEvent event{};
    std::string adType;   // that of the ad, as in AdData: "interstitial" or "video"
    int placementId = 0;  // as in Load and Play; a notice of another one does not concern the present ad
};

/// The library of the SuperAwesome network, as far as the game talks to it. Its ads have numbers, the
/// placements; it answers by notices.
class SuperAwesomeSdk : public OutsideLibrary<SuperAwesomeSdk, SuperAwesomeNotice> {
public:
    static constexpr const char* NAME = "SuperAwesome library";

    virtual ~SuperAwesomeSdk() = default;

    /// Begins with the library's own log switched on.
    virtual void Init() = 0;
    /// Once for each type: its ads come from production, none of them is a test.
    virtual void SetUp(const std::string& adType, bool isPortrait) = 0;
    /// Whether videos can be closed before their end; the library warns the player then.
    virtual void SetVideosCloseable(bool areCloseable) = 0;

    virtual void Load(const std::string& adType, int placementId) = 0;
    virtual bool HasAd(const std::string& adType, int placementId) = 0;
    virtual void Play(const std::string& adType, int placementId) = 0;
};

}  // namespace Varnholt
