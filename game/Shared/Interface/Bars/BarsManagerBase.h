#pragma once

#include <optional>

#include "game/Shared/Interface/Bars/CurrencyBar.h"
#include "game/Sound/Data/UISounds.h"

namespace Shared {

enum class BarTypes { Coins = 0, Materials = 1 };
ENUM_NAMES(BarTypes, Coins, Materials)

/// The bars of coins and materials at the top of a scene. One of them is seen at a time; it slides down when
/// it has something to tell. A scene may have a permanent one, which comes back whenever no other is there.
class BarsManagerBase : public engine::Component {
public:
    engine::Event<void()> MaterialsBarClicked;
    engine::Event<void()> CoinsBarClicked;
    /// Asks whether materials are what the player needs to see; coins otherwise.
    engine::Event<bool()> PermanentBarVisibilityUpdated;

    bool isAnySequenceShown = false;  // no bar can be tapped meanwhile; call UpdateBarsInteractability

    /// Shows what the player has, on bars that are out of sight.
    void Init(engine::AssetRef<Sound::UISoundsPackData> newSoundsPack);

    /// While they are off, no bar comes by itself.
    void Toggle(bool isEnabled);
    bool AreBarsEnabled() const { return areBarsEnabled; }

    void UpdateAndShowBar(BarTypes type, int currency, bool isAnimated);
    void HideBar(BarTypes type) { TryHideBar(GetCurrencyBar(type)); }
    /// Switches a bar on or off where it is.
    void ToggleBar(BarTypes type, bool isEnabled);
    CurrencyBar& GetCurrencyBar(BarTypes type) const;

    void ShowBarPermanently(BarTypes type);
    void UpdatePermanentBarVisibility();

    /// Shows the player that he has too little.
    void PlayCoinsShortageAnimation();
    void PlayMaterialsShortageAnimation();

    void SetBarsInteractable(bool interactable);
    void UpdateBarsInteractability();

    float ShownPositionY() const { return showPosY; }

    FIELDS(BarsManagerBase, engine::Component, materialsBar, coinsBar, hidePosY, showPosY, fallbackBar,
           areBarsTappable)

protected:
    void OnCreated() override;

    /// The sliding in; none when the bar is there already, or when the bars are off and it is not forced.
    engine::Tween TryShowBar(CurrencyBar& bar, bool isForced = false);
    void TryHideBar(CurrencyBar& bar);

    const engine::AssetRef<Sound::UISoundsPackData>& SoundsPack() const { return soundsPack; }

private:
    void HideActiveBar();
    void FlashShortage(CurrencyBar& bar, engine::Callback<void()> whenDone = {});

    engine::Ref<CurrencyBar> materialsBar;
    engine::Ref<CurrencyBar> coinsBar;
    float hidePosY = 0;  // the anchored heights of a bar
    float showPosY = 0;
    std::optional<BarTypes> fallbackBar;  // the permanent one when nobody asks for another
    bool areBarsTappable = true;

    engine::AssetRef<Sound::UISoundsPackData> soundsPack;
    std::optional<BarTypes> permanentBar;
    engine::Ref<CurrencyBar> activeBar;  // seen, or on its way in
    bool areBarsEnabled = true;
};

}  // namespace Shared
