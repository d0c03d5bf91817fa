#pragma once

#include "framework/Base/Ads/AdService.h"
#include "framework/Kidoz/KidozSdk.h"

namespace Varnholt {

/// Ads from the Kidoz network for children: interstitials and rewarded videos.
class KidozWrapper : public AdService {
public:
    KidozWrapper() : AdService(SERVICE_KIDOZ) {}

    void SetData(const AppConfigAdNetwork& network) override;
    void Init() override;
    bool LoadAd(const std::shared_ptr<AdData>& ad, const AdPreferences&) override;
    bool ShowAd(const std::shared_ptr<AdData>& ad) override;

private:
    void OnNotice(const KidozNotice& notice);
    void OnImpression(const std::string& adType);

    std::string developerId, securityToken;
    bool isWatched = false;  // the present ad was, as far as the network has told
};

}  // namespace Varnholt
