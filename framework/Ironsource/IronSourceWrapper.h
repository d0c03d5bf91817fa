#pragma once

#include "framework/Base/Ads/AdService.h"
#include "framework/Ironsource/IronSourceSdk.h"

namespace Varnholt {

/// Ads from the mediation of ironSource: interstitials, rewarded videos and banners. Each full-screen ad is
/// reported as seen once, with what it earned when the library says so within a second.
class IronSourceWrapper : public AdService {
public:
    IronSourceWrapper() : AdService(SERVICE_IRONSOURCE) {}

    void SetData(const AppConfigAdNetwork& network) override;
    void Init() override;
    void Update() override;
    bool LoadAd(const std::shared_ptr<AdData>& ad, const AdPreferences& preferences) override;
    bool ShowAd(const std::shared_ptr<AdData>& ad) override;
    void HideBannerAd() override;

private:
    void OnNotice(const IronSourceNotice& notice);
    void OnInitialized();
    void OnLoaded(const std::string& adType);
    void OnLoadFailed(const IronSourceNotice& notice);
    void OnClosed(const std::string& adType);
    void OnImpression(const IronSourceImpression& told);
    void TryTrackImpression(const ImpressionData* data);
    void Track(const char* event, const std::string& adType, const ImpressionData* data);

    std::string appKey, interstitialUnit, rewardedUnit, bannerUnit;

    bool isRewarded = false;                   // the library has granted the present ad's reward
    std::optional<ImpressionData> impression;  // the last that was told
    std::string unreportedType;                // of an ad that was shown and not yet reported
    std::optional<double> displayTime;         // of that ad, by the clock that never stands still
};

}  // namespace Varnholt
