#pragma once

#include <memory>
#include <vector>

#include "framework/Base/Ads/AdService.h"

namespace Varnholt {

/// Ads for testers, from no network at all: each loads in half a second and is a card that names its place,
/// until the tester closes it as watched or broken off (TestAdsController). The console puts it in the place
/// of all networks by AdServices::SetupTestAds.
class TestAdsWrapper : public AdService {
public:
    TestAdsWrapper() : AdService(SERVICE_TEST_ADS) {}

    void Init() override;
    /// A card may stay for as long as the tester likes, so it has no countdown.
    void Update() override;
    bool LoadAd(const std::shared_ptr<AdData>& ad, const AdPreferences&) override;
    bool ShowAd(const std::shared_ptr<AdData>& ad) override;
    void StopShowing() override;

private:
    struct Load {
        std::shared_ptr<AdData> ad;
        float secondsLeft;
    };

    void FinishLoad(const AdData& ad);
    void TryShowCard();

    std::vector<Load> loads;
    bool isCardDue = false;
    int triesCounter = 0;  // frames in which the card has waited for its place
};

}  // namespace Varnholt
