#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Enums.h"
#include "framework/Base/Ads/AdPreferences.h"
#include "framework/Base/OutsideLibrary.h"

namespace Varnholt {

/// What the library's notices are about: first those of the library itself, then those of its ads. Load is
/// answered by Loaded or LoadFailed; Show by DisplayFailed, or by Closed after all others.
enum class IronSourceEvent {
    Initialized,
    InitializationFailed,
    Impression,  // for every ad that was seen, within about a second of Displayed
    Loaded,
    LoadFailed,
    Displayed,
    DisplayFailed,
    Clicked,
    Closed,  // the game goes on; an interstitial was watched
    InfoChanged,
    Rewarded,  // a video was watched
    Collapsed,
    LeftApplication,
    Expanded
};
ENUM_NAMES(IronSourceEvent, Initialized, InitializationFailed, Impression, Loaded, LoadFailed, Displayed,
           DisplayFailed, Clicked, Closed, InfoChanged, Rewarded, Collapsed, LeftApplication, Expanded)

/// One ad that was seen, as the library tells it.
struct IronSourceImpression {
    std::string auctionId, placement, adNetwork, instanceId, instanceName, adFormat;
    std::optional<double> revenue;  // in US dollars
};

struct IronSourceNotice {
    IronSourceEvent event{};
    std::string adType;            // as in AdData; empty for a notice of the library itself
    std::string description;       // in the library's own words, for testers
    std::optional<int> errorCode;  // of a failed load
    IronSourceImpression impression;
};

/// Who the player is, for those who offer ads.
struct IronSourceSegment {
    int64_t creationDate = 0;  // of the player, in Unix time
    std::vector<std::pair<std::string, std::string>> custom;
};

struct IronSourceBanner {
    std::string unit;
    std::string placement;
    AdPreferences preferences;  // a Smart banner is as wide as the screen
    // None of them shows before it is asked to, and all keep to the screen's safe area.
};

/// The mediation library of ironSource, as far as the game talks to it. It holds one ad of each type at a
/// time, and answers by notices.
class IronSourceSdk : public OutsideLibrary<IronSourceSdk, IronSourceNotice> {
public:
    static constexpr const char* NAME = "ironSource library";

    virtual ~IronSourceSdk() = default;

    virtual void SetConsent(bool hasConsent) = 0;
    virtual void SetMetaData(const std::string& key, const std::string& value) = 0;
    virtual void SetSegment(const IronSourceSegment& segment) = 0;
    /// Answered by Initialized or InitializationFailed.
    virtual void Init(const std::string& appKey) = 0;

    // For testers.
    virtual void ValidateIntegration() = 0;
    virtual void LaunchTestSuite() = 0;

    // Full-screen ads, by their type.

    /// Once for each type, before all else.
    virtual void CreateAd(const std::string& adType, const std::string& unit) = 0;
    virtual bool IsReady(const std::string& adType) = 0;
    virtual void Load(const std::string& adType) = 0;
    virtual void Show(const std::string& adType, const std::string& placement) = 0;

    /// Takes the place of the banner before.
    virtual void LoadBanner(const IronSourceBanner& banner) = 0;
    virtual void ShowBanner() = 0;
    virtual void HideBanner() = 0;
};

}  // namespace Varnholt
