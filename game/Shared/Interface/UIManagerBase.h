#pragma once

#include "game/Shared/Interface/AspectRatioManager.h"
#include "game/Shared/Interface/Bars/BarsManagerBase.h"
#include "game/Shared/Interface/Battery/Battery.h"
#include "game/Shared/Interface/Buttons/ButtonsManagerBase.h"
#include "game/Shared/Interface/Hints/HintUI.h"
#include "game/Shared/Interface/Popups/PopupsManagerBase.h"
#include "game/Shared/Interface/TransparentFade.h"

namespace Shared {

/// Ties the parts of a scene's interface together: popups with the darkened scene behind them, currency bars,
/// buttons, battery and the pointing hand. Each scene derives its own, which hands out the rewards of ads.
/// The scene's handler calls Init once.
class UIManagerBase : public AspectRatioManager {
public:
    void Init(float maxBatteryEnergyCapacity);

    virtual void ShowUI();
    /// Closes all popups as well. What is ignored stays as it is.
    virtual void HideUI(const std::vector<UIElement>& ignoredTypes = {});
    void ToggleBattery(bool isOn);
    void SetUIState(UIState newState);
    UIState GetUIState() const { return uiState; }

    PopupsManagerBase& Popups() const { return *popupsManager; }
    ButtonsManagerBase& Buttons() const { return *buttonsManager; }
    BarsManagerBase& Bars() const { return *barsManager; }
    /// None in scenes without one.
    Battery* FindBattery() const { return battery.Get(); }

    bool TryOpenEnergyPopup() { return popupsManager->TryOpenPopup(UIElement::EnergyAdPopup); }
    void OpenMaterialAdPopup() { popupsManager->TryOpenPopup(UIElement::MaterialAdPopup); }
    void OpenCoinsAdPopup() { popupsManager->TryOpenPopup(UIElement::CoinsAdPopup); }

    void ShowHint(engine::RectTransform& target, engine::Vec2 offset = {0, 0});
    virtual void HideHint();
    bool IsHintVisible() const { return hint && hint->IsRunning(); }

    /// Darkens everything below the element.
    void ShowTransparentFade(UIElement element, float alpha);
    void UpdateTransparentFadeOrder(UIElement element);
    void HideTransparentFade() { transparentFade->Hide(); }

    FIELDS(UIManagerBase, AspectRatioManager, popupsManager, buttonsManager, barsManager, soundsPack, battery,
           hint, transparentFade)

protected:
    void OnCreated() override;
    void UpdateResizableAssetsBasedOnAspect() override;

    /// Where an element stands; the scene's fade itself for one that the scene does not have.
    virtual engine::RectTransform& GetUIElementTransform(UIElement element) const;
    virtual void HandleAdPopupReward(UIElement popupType, bool isFallbackEnabled) = 0;
    virtual void ProcessActionsOnPopupOpening(UIElement popupType, float fadeAlpha, bool isFallbackEnabled);
    virtual void ProcessActionsOnPopupClosed(UIElement popupType, bool hasPressedCloseButton,
                                             bool isFallbackEnabled);

    /// Behind windows, the effects of the scene are heard from further away.
    static void SetEffectsVolume(float volume);

    const engine::AssetRef<Sound::UISoundsPackData>& SoundsPack() const { return soundsPack; }

private:
    engine::Ref<PopupsManagerBase> popupsManager;
    engine::Ref<ButtonsManagerBase> buttonsManager;
    engine::Ref<BarsManagerBase> barsManager;
    engine::AssetRef<Sound::UISoundsPackData> soundsPack;
    engine::Ref<Battery> battery;  // may be missing, like the hint
    engine::Ref<HintUI> hint;
    engine::Ref<TransparentFade> transparentFade;

    UIState uiState{};
};

/// For a scene whose managers are of its own kinds: gives them as what they are.
template <std::derived_from<PopupsManagerBase> PopupsManager,
          std::derived_from<ButtonsManagerBase> ButtonsManager,
          std::derived_from<BarsManagerBase> BarsManager>
class SceneUIManager : public UIManagerBase {
public:
    PopupsManager& Popups() const { return dynamic_cast<PopupsManager&>(UIManagerBase::Popups()); }
    ButtonsManager& Buttons() const { return dynamic_cast<ButtonsManager&>(UIManagerBase::Buttons()); }
    BarsManager& Bars() const { return dynamic_cast<BarsManager&>(UIManagerBase::Bars()); }

    FIELDS(SceneUIManager, UIManagerBase)
};

}  // namespace Shared
