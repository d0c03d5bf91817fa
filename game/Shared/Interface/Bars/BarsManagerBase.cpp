/*
 * Slides the coins bar and the materials bar in and out so that one of them is active at a time.
 * Requests to show a bar run through TryShowBar, which sends the active one away first; hiding
 * clears the active bar and may bring the permanent one back. Init sets the amounts and parks both
 * bars out of sight, ready for the first slide. Taps go out as events, and whether a bar can be
 * tapped is worked out apart from whether it is seen.
 */
#include "game/Shared/Interface/Bars/BarsManagerBase.h"

#include "framework/Base/AdServices.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace Shared {

namespace {

constexpr float SHOW_TIME = 0.5f;
// A third of a second, so a bar leaves faster than the half second it takes to come.
constexpr float HIDE_TIME = SHOW_TIME / 1.5f;
constexpr int VERTICAL = 1;

}  // namespace

void BarsManagerBase::OnCreated() {
    Varnholt::AdServices::StateChanged().Subscribe(this, [this](auto) { UpdateBarsInteractability(); });
    materialsBar->Clicked.Subscribe(this, [this] { MaterialsBarClicked.Raise(); });
    coinsBar->Clicked.Subscribe(this, [this] {
        // A tap on the coins is passed on only while rewarded ads are enabled; a tap on the
        // materials has no such check here.
        if (Varnholt::AdServices::RewardedAdsEnabled()) {
            CoinsBarClicked.Raise();
        }
    });
}

void BarsManagerBase::Init(engine::AssetRef<Sound::UISoundsPackData> newSoundsPack) {
    const auto& player = SavedData::SavedDataManager::Instance().PlayerData();
    soundsPack = std::move(newSoundsPack);
    coinsBar->SetAmount(player.Coins());
    materialsBar->SetAmount(player.Materials());
    for (CurrencyBar* bar : {&*coinsBar, &*materialsBar}) {
        bar->Owner().SetActive(false);
        bar->GetRect().SetAnchoredY(hidePosY);
    }
    UpdateBarsInteractability();
}

void BarsManagerBase::Toggle(bool isEnabled) {
    // Set before the rest, because TryShowBar reads it when the permanent bar is called back.
    areBarsEnabled = isEnabled;
    UpdateBarsInteractability();
    if (isEnabled) {
        UpdatePermanentBarVisibility();
    } else if (activeBar) {
        HideActiveBar();
    }
}

CurrencyBar& BarsManagerBase::GetCurrencyBar(BarTypes type) const {
    return type == BarTypes::Coins ? *coinsBar : *materialsBar;
}

void BarsManagerBase::UpdateAndShowBar(BarTypes type, int currency, bool isAnimated) {
    CurrencyBar& bar = GetCurrencyBar(type);
    isAnimated ? bar.SetAmountWithAnimation(currency) : bar.SetAmount(currency);
    TryShowBar(bar);
}

void BarsManagerBase::ToggleBar(BarTypes type, bool isEnabled) {
    // This switches the object alone: it neither slides the bar nor changes which one counts as
    // active.
    if (areBarsEnabled) {
        GetCurrencyBar(type).Owner().SetActive(isEnabled);
    }
}

engine::Tween BarsManagerBase::TryShowBar(CurrencyBar& bar, bool isForced) {
    if (activeBar == &bar || !(areBarsEnabled || isForced)) {
        return {};
    }
    // The old bar has to go first, since hiding clears activeBar and would otherwise forget the
    // new one.
    HideActiveBar();
    activeBar = &bar;
    bar.Owner().SetActive(true);
    // The bar may still be sliding out from an earlier hide. That slide must end here, or it would
    // pull against the new one and switch the bar off when done.
    bar.GetRect().KillTweens();
    return bar.GetRect().TweenAnchored(VERTICAL, showPosY, SHOW_TIME);
}

void BarsManagerBase::HideActiveBar() {
    if (!activeBar) {
        return;
    }
    engine::RectTransform& rect = activeBar->GetRect();
    // Cleared at the start of the slide, not at its end, so the same bar can be called back while
    // it is still leaving. The rect is kept aside for the rest.
    activeBar = nullptr;
    rect.KillTweens();
    rect.TweenAnchored(VERTICAL, hidePosY, HIDE_TIME).OnComplete(&rect, [&rect] {
        rect.Owner().SetActive(false);
    });
}

// A bar that is not the active one is left alone. If the permanent bar itself is hidden while the
// bars are on, it comes straight back.
void BarsManagerBase::TryHideBar(CurrencyBar& bar) {
    if (activeBar == &bar) {
        HideActiveBar();
        if (areBarsEnabled) {
            UpdatePermanentBarVisibility();
        }
    }
}

void BarsManagerBase::UpdatePermanentBarVisibility() {
    const std::optional<BarTypes> previous = permanentBar;
    if (PermanentBarVisibilityUpdated.Raise()) {
        permanentBar = BarTypes::Materials;
    } else if (fallbackBar) {
        // With no wish for materials and no fallback, the permanent bar stays what it was,
        // possibly none.
        permanentBar = fallbackBar;
    }
    // A temporary bar is pushed aside only when the permanent one has changed; otherwise the
    // permanent one waits until no bar is active.
    if (permanentBar && (permanentBar != previous || !activeBar)) {
        ShowBarPermanently(*permanentBar);
    }
}

void BarsManagerBase::ShowBarPermanently(BarTypes type) {
    permanentBar = type;
    TryShowBar(GetCurrencyBar(type));
}

void BarsManagerBase::PlayCoinsShortageAnimation() {
    // A bar that has to slide in flashes on arrival; without a running slide the flash starts at
    // once.
    if (engine::Tween showing = TryShowBar(*coinsBar); showing.IsRunning()) {
        showing.OnComplete(this, [this] { FlashShortage(*coinsBar); });
    } else {
        FlashShortage(*coinsBar);
    }
}

void BarsManagerBase::PlayMaterialsShortageAnimation() {
    if (permanentBar == BarTypes::Materials) {
        FlashShortage(*materialsBar);
    }
    TryShowBar(*materialsBar).OnComplete(this, [this] {
        // After the flash the bar leaves through TryHideBar, so a permanent bar can return.
        FlashShortage(*materialsBar, {this, [this] { TryHideBar(*materialsBar); }});
    });
}

void BarsManagerBase::FlashShortage(CurrencyBar& bar, engine::Callback<void()> whenDone) {
    bar.PlayNotEnoughAnimation(std::move(whenDone));
    // The sound is played even if the bar is busy with another animation and skips its flash.
    Sound::PlaySound(Sound::UISounds::NotEnoughCurrency, soundsPack);
}

void BarsManagerBase::SetBarsInteractable(bool interactable) {
    coinsBar->SetInteractable(interactable);
    materialsBar->SetInteractable(interactable);
}

// The bars keep the last answer, so this has to run again whenever one of the three conditions
// changes.
void BarsManagerBase::UpdateBarsInteractability() {
    // Both lead to ads; without them there is nothing behind the plus.
    SetBarsInteractable(areBarsTappable && !isAnySequenceShown && Varnholt::AdServices::RewardedAdsEnabled());
}

}  // namespace Shared
