#pragma once

#include <stdexcept>

#include "framework/Base/Ads/AdService.h"

namespace tests {

/// A network that always has an ad ready. Each lasts until the test ends it, as a real one does that covers
/// the game.
class AdNetwork : public Varnholt::AdService {
public:
    /// A configuration that gives this network a rewarded ad at one place, and a forced one between scenes.
    static constexpr const char* CONFIG = R"({
        "ads": [
            {"keyword": "watch_ad_button", "ad": [{"type": "video", "enabled": true, "ad_network_id": 7, "key": "a"}]},
            {"keyword": "branch_start_end", "ad": [{"type": "interstitial", "enabled": true, "ad_network_id": 7, "key": "b"}]}
        ],
        "ad_networks": [{"ad_network_id": 7, "title": "Network", "settings": {"enabled": true}}],
        "settings": {"ads_enabled": true, "rewarded_ads_enabled": true, "interstitial_ads_enabled": true}
    })";

    explicit AdNetwork(int id = Varnholt::SERVICE_IRONSOURCE) : AdService(id) {}

    bool isBroken = false;

    void Init() override { state = State::Enabled; }
    void Update() override {}
    bool LoadAd(const std::shared_ptr<Varnholt::AdData>& ad, const Varnholt::AdPreferences&) override {
        ad->SetLoaded();
        return true;
    }
    bool ShowAd(const std::shared_ptr<Varnholt::AdData>& ad) override {
        if (isBroken) {
            throw std::runtime_error("no ad");
        }
        AdService::ShowAd(ad);
        state = State::ShowingAd;
        ad->SetEmpty();
        return true;
    }
};

}  // namespace tests
