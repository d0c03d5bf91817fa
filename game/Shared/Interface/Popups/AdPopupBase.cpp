/*
 * Offers one reward for an ad or for coins. Open chooses the button, and both ShowRewardedAd and
 * BuyReward end in GiveReward, which announces the reward and asks for the popup to be closed.
 * Close then picks the host's farewell by whether a reward was given. Nothing is sold before
 * EnableFallback has set a price.
 */
#include "game/Shared/Interface/Popups/AdPopupBase.h"

#include "engine/base/Time.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/SavedData.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/GlobalMessage.h"

namespace Shared {

namespace AdServices = Varnholt::AdServices;

namespace {

const std::string LOCATION = Varnholt::AdLocation::KEYWORD_WATCH_AD_BUTTON;

SavedData::PlayerDataManager& Player() {
    return SavedData::SavedDataManager::Instance().PlayerData();
}

// A button that was let go goes on inviting the player.
void KeepPulsating(BaseUIButton& button) {
    constexpr float PULSATE_TIME = 0.75f;
    button.PressedUp.Subscribe(&button, [&button] { button.PlayPulsateAnimation(0, PULSATE_TIME, true); });
}

}  // namespace

void AdPopupBase::OnCreated() {
    PopupBase::OnCreated();
    adButton->Clicked.Subscribe(this, &AdPopupBase::ShowRewardedAd);
    KeepPulsating(*adButton);
    if (fallbackButton) {
        fallbackButton->Clicked.Subscribe(this, &AdPopupBase::BuyReward);
        KeepPulsating(*fallbackButton);
    }
}

bool AdPopupBase::IsAdAvailable() {
    return AdServices::CanShowAd(LOCATION);
}

// An ad that is ready comes before coins, even when the fallback is on. At a price of 50, a player
// with 49 coins gets nothing and one with 50 gets 50. The 0 for an ad still counts as a value, so
// IsAvailableToOpen accepts it.
std::optional<int> AdPopupBase::FindPrice() const {
    if (AdServices::IsAdReady(LOCATION)) {
        return 0;
    }
    return isFallbackEnabled && Player().Coins() >= price ? std::optional(price) : std::nullopt;
}

void AdPopupBase::EnableFallback(const AdPopupData& offer) {
    isFallbackEnabled = true;
    price = offer.price;
    priceBoost = offer.priceBoost;
}

void AdPopupBase::Open() {
    PopupBase::Open();
    openedAt = engine::Time::Now();
    hasGivenReward = false;
    if (const engine::TrackEntryPtr asking = host ? host->Play("Asks", true) : nullptr) {
        // Subscribed at each opening, because the event belongs to the track entry that Play has
        // just returned.
        asking->Reached.Subscribe(this, &AdPopupBase::TakeCue);
    }
    // Coins are asked only while no ad can be shown. With neither ad nor fallback, the ad button
    // is the one that appears.
    const bool isSold = !IsAdAvailable() && isFallbackEnabled;
    if (fallbackButton) {
        priceLabel->SetText(std::to_string(price));
        isSold ? EnableButton(*fallbackButton, true) : DisableButton(*fallbackButton, true);
    }
    isSold ? DisableButton(*adButton, true) : EnableButton(*adButton, true);
}

void AdPopupBase::Close() {
    // Switched off but left visible, so that the buttons shrink with the popup and can't be tapped
    // on the way.
    DisableButton(*adButton, false);
    if (fallbackButton) {
        DisableButton(*fallbackButton, false);
    }
    if (host) {
        host->Play(hasGivenReward ? "Thanks" : "Waves");
    }
    PopupBase::Close();
}

void AdPopupBase::ShowRewardedAd() {
    if (AdServices::GetState() == AdServices::State::ShowingAd) {
        return;  // tapped twice
    }
    const auto whenFinished = [this](bool isCompleted) {
        // An ad that was broken off changes nothing: the popup stays open and can be tried again.
        if (isCompleted) {
            GiveReward();
            Varnholt::SavedData::Save();  // nobody shall have watched for nothing if the game dies now
        }
    };
    if (AdServices::ShowAd(LOCATION, {this, whenFinished})) {
        Utils::GlobalMessage::Hide();
        // Tracked when the ad starts, whether or not it is watched to the end.
        Tracking::TrackingManager::TrackRewardedAd(placement);
    } else {
        Utils::GlobalMessage::Show(Utils::GlobalMessageType::AdUnavailable);
    }
}

void AdPopupBase::BuyReward() {
    constexpr double FIRST_MOMENT = 1;  // in which nobody can have read the offer
    if (engine::Time::Now() - openedAt >= FIRST_MOMENT && Player().Coins() >= price) {
        Player().SetCoins(Player().Coins() - price);
        // Raised after paying, so it counts for the next purchase: a price of 100 with a boost of
        // 50 goes 100, 150, 200.
        price += priceBoost;
        GiveReward();
    }
}

void AdPopupBase::GiveReward() {
    // Set before the events, since the request to close may lead straight into Close, which reads
    // it.
    hasGivenReward = true;
    AdRewardObtained.Raise(Type(), isFallbackEnabled);
    CloseRequested.Raise(Type(), false);
}

}  // namespace Shared
