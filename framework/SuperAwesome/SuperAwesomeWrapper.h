#pragma once

#include "framework/Base/Ads/AdService.h"
#include "framework/SuperAwesome/SuperAwesomeSdk.h"

namespace Varnholt {

/// Ads from the SuperAwesome network for children: interstitials and rewarded videos. The key of a unit lists
/// placements, as "4123;4124": one of them is loaded by chance, and the first that has an ad is shown.
class SuperAwesomeWrapper : public AdService {
public:
    SuperAwesomeWrapper() : AdService(SERVICE_SUPER_AWESOME) {}

    void SetData(const AppConfigAdNetwork& network) override;
    void Init() override;
    bool LoadAd(const std::shared_ptr<AdData>& ad, const AdPreferences&) override;
    bool ShowAd(const std::shared_ptr<AdData>& ad) override;

private:
    void OnNotice(const SuperAwesomeNotice& notice);
    void OnLoaded(const SuperAwesomeNotice& notice);
    void OnLoadFailed(const SuperAwesomeNotice& notice, const char* reason);
    void OnShown(const SuperAwesomeNotice& notice);
    /// Whether the ad that the notice is about is on the screen.
    bool IsOn(const SuperAwesomeNotice& notice) const;
    void ReportLoadOf(const SuperAwesomeNotice& notice, const char* failReason);

    std::string appKey;
    int placementShowing = 0;
    bool isWatched = false;  // the present ad was, as far as the network has told
};

}  // namespace Varnholt
