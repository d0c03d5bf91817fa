/*
 * Shows a jar filled to the player's share of a wished price, and a dream of it with the offer
 * added. Wish and offer must be set before Open, which lays out the thought and starts both
 * levels. After that, TakeCue follows named events to fill the dream, show the prize and empty it
 * again.
 */
#include "game/HubArea/UI/MaterialAdPopup.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea {

void MaterialAdPopup::Open() {
    constexpr int DREAM_TRACK = 2;
    ShowWish();
    CurrencyAdPopup::Open();
    purse->Owner().SetActive(FindPrice() > 0);
    purse->SetInteractable(false);
    purse->SetAmount(SavedData::SavedDataManager::Instance().PlayerData().Coins());
    level.Begin(*Host(), ShareWith(0));
    dream.Begin(*Host(), 0, "Dream", DREAM_TRACK);
}

void MaterialAdPopup::ShowWish() {
    const bool hasWish = wish.piece || wish.box;
    thought->SetActive(hasWish);
    piece->Owner().SetActive(wish.piece != nullptr);
    piece->sprite = wish.piece;
    box->Owner().SetActive(wish.box != nullptr);
    if (wish.box) {
        wish.box->ShowOn(*box);
    }
    // An earlier showing may have left the prize enlarged and the rays out.
    prize->SetScale(1);
    rays->SetScale(0);
    const float place = hasWish ? sideways : 0;
    engine::RectOf(Host()->Place().Owner()).SetAnchoredX(place);
    CurrencyImage().GetRect().SetAnchoredX(place);
}

void MaterialAdPopup::TakeCue(const std::string& event) {
    constexpr float TIME_TO_FILL = 0.9f;
    constexpr float TIME_TO_WAKE = 0.25f;
    // With a price of 20, 12 owned and 5 offered, the share is 0.85 and no prize appears; with 8
    // offered it is 1 and the prize is won.
    const float share = ShareWith(offer);
    if (event == "fills") {
        dream.MoveTo(share, TIME_TO_FILL);
    } else if (event == "isFull") {
        ShowPrize(share >= 1);
    } else if (event == "wakesUp") {
        dream.MoveTo(0, TIME_TO_WAKE);
        ShowPrize(false);
    }
}

void MaterialAdPopup::ShowPrize(bool isWon) {
    constexpr float LARGE = 1.25f;
    constexpr float TIME = 0.4f;
    prize->KillTweens();
    prize->TweenScale(isWon ? LARGE : 1, TIME).SetEase(engine::Ease::OutBack);
    rays->KillTweens();
    rays->TweenScale(isWon ? 1.0f : 0.0f, TIME).SetEase(engine::Ease::OutCubic);
}

float MaterialAdPopup::ShareWith(int more) const {
    const int owned = SavedData::SavedDataManager::Instance().PlayerData().Materials();
    // The price must not be 0. The result is not capped: 18 owned and 5 more of 20 give 1.15.
    return static_cast<float>(owned + more) / static_cast<float>(wish.price);
}

}  // namespace HubArea
