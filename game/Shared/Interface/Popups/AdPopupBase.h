#pragma once

#include "engine/interface/Text.h"
#include "engine/skeleton/SkeletonPlayer.h"
#include "game/Shared/Interface/Popups/AdPopupDataHolder.h"
#include "game/Shared/Interface/Popups/PopupBase.h"
#include "game/Tracking/TrackingManager.h"

namespace Shared {

/// Offers a reward for watching an ad, or for coins where there are no ads. The scene's UI manager hands out
/// the reward. Its host "Asks" for it, and "Thanks" or "Waves" as the popup goes.
class AdPopupBase : public PopupBase {
public:
    engine::Event<void(UIElement type, bool isFallbackEnabled)> AdRewardObtained;

    /// Whether there is one to watch now.
    static bool IsAdAvailable();
    /// What the reward costs now: coins, or 0 for an ad. Nothing when it can't be had.
    std::optional<int> FindPrice() const;
    bool IsAvailableToOpen() const override { return IsAdAvailable() || FindPrice(); }
    bool IsFallbackEnabled() const override { return isFallbackEnabled; }
    void Open() override;
    void Close() override;

    virtual void SetTitleText(const std::string& text) { title->SetText(text); }
    /// From now on it is sold instead.
    virtual void EnableFallback(const AdPopupData& offer);

    FIELDS(AdPopupBase, PopupBase, placement, title, host, adButton, priceLabel, fallbackButton)

protected:
    void OnCreated() override;

    /// An event of the movement in which the host asks.
    virtual void TakeCue(const std::string&) {}

    /// None where the picture is somebody already.
    engine::SkeletonPlayer* Host() const { return host.Get(); }

private:
    void ShowRewardedAd();
    void BuyReward();
    void GiveReward();

    Tracking::RewardedAdPlacement placement{};  // what the analytics are told
    engine::Ref<engine::Text> title;
    engine::Ref<engine::SkeletonPlayer> host;
    engine::Ref<BaseUIButton> adButton;
    engine::Ref<engine::Text> priceLabel;      // these two are missing in
    engine::Ref<BaseUIButton> fallbackButton;  // popups that are never sold

    bool isFallbackEnabled = false;
    double openedAt = 0;
    bool hasGivenReward = false;  // since then
    int price = 0;
    int priceBoost = 0;
};

}  // namespace Shared
