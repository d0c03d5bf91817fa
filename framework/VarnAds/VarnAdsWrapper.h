#pragma once

#include "framework/Base/Ads/AdService.h"
#include "framework/VarnAds/VarnAdsEvent.h"

namespace Varnholt {

/// The studio's own ads. Videos with and without a reward come from one store: what is loaded, kept or shown
/// of one kind is so of both.
class VarnAdsWrapper : public AdService {
public:
    VarnAdsWrapper() : AdService(SERVICE_VARNADS) {}

    void Init() override;
    bool LoadAd(const std::shared_ptr<AdData>& ad, const AdPreferences&) override;
    bool ShowAd(const std::shared_ptr<AdData>& ad) override;
    void HidePanelAd(bool isAnimated) override;

private:
    void OnEvent(const VarnAdsEvent& event);
    void OnOpened(const std::string& adType);
    void OnClosed(const std::string& adType);
    void OnNoFill(const std::string& adType);
    void OnError(const VarnAdsEvent& event);
    /// Whether an ad from the same store is on the screen.
    bool IsOn(const std::string& adType) const;
    void Track(const std::string& event, const std::string& adType);

    bool isWatched = false;  // the present ad was, as far as the library has told
};

}  // namespace Varnholt
