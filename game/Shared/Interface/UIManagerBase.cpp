/*
 * Joins the popups, bars, battery, hint and fade of a scene. OnCreated subscribes to the popup and
 * bar managers; from then on a popup that opens hides the hint, darkens what lies below it and
 * lowers the effects, and one that closes gives the fade back. The visible or hidden state is kept
 * here and copied to the popup and button managers, so it has to be changed through SetUIState.
 */
#include "game/Shared/Interface/UIManagerBase.h"

#include "game/Sound/Sounds.h"

namespace Shared {

using Sound::UISounds;

void UIManagerBase::OnCreated() {
    popupsManager->PopupOpening.Subscribe(this, &UIManagerBase::ProcessActionsOnPopupOpening);
    popupsManager->PopupClosed.Subscribe(this, &UIManagerBase::ProcessActionsOnPopupClosed);
    popupsManager->AdRewardObtained.Subscribe(this, &UIManagerBase::HandleAdPopupReward);
    barsManager->CoinsBarClicked.Subscribe(this, &UIManagerBase::OpenCoinsAdPopup);
}

void UIManagerBase::Init(float maxBatteryEnergyCapacity) {
    // Rounds to the nearest whole number; the cast alone would turn 99.6 into 99.
    popupsManager->Init(static_cast<int>(std::nearbyint(maxBatteryEnergyCapacity)));
    SetUIState(uiState);
    if (battery) {
        battery->Init(maxBatteryEnergyCapacity);
    }
}

void UIManagerBase::UpdateResizableAssetsBasedOnAspect() {
    AspectRatioManager::UpdateResizableAssetsBasedOnAspect();
    popupsManager->UpdatePopupsScaleOnAspect(CurrentAspect());
}

void UIManagerBase::ShowUI() {
    ToggleBattery(true);
    SetUIState(UIState::Visible);
}

void UIManagerBase::HideUI(const std::vector<UIElement>& ignoredTypes) {
    if (std::ranges::find(ignoredTypes, UIElement::Battery) == ignoredTypes.end()) {
        ToggleBattery(false);
    }
    popupsManager->CloseAllPopups(false);
    // If the closing popups have let the fade go already, this further Hide does no harm, as the
    // count stops at zero.
    HideTransparentFade();
    HideHint();
    SetUIState(UIState::Hidden);
}

void UIManagerBase::SetUIState(UIState newState) {
    uiState = newState;
    popupsManager->uiState = newState;
    buttonsManager->uiState = newState;
}

void UIManagerBase::ToggleBattery(bool isOn) {
    if (battery) {
        battery->Owner().SetActive(isOn);
    }
}

void UIManagerBase::ShowHint(engine::RectTransform& target, engine::Vec2 offset) {
    if (hint) {
        hint->Show(target, offset);
        // Something may begin in this very frame that hides it again.
        engine::Tween::Call(&*hint, 0, [this] {
            if (IsHintVisible()) {
                Sound::PlaySound(UISounds::HintShow, soundsPack);
            }
        });
    }
}

void UIManagerBase::HideHint() {
    if (hint) {
        hint->Hide();
    }
}

void UIManagerBase::ShowTransparentFade(UIElement element, float alpha) {
    transparentFade->Show(GetUIElementTransform(element).Owner(), alpha);
}

void UIManagerBase::UpdateTransparentFadeOrder(UIElement element) {
    transparentFade->MoveBelow(GetUIElementTransform(element).Owner());
}

engine::RectTransform& UIManagerBase::GetUIElementTransform(UIElement element) const {
    switch (element) {
        case UIElement::CoinsBar:
            return barsManager->GetCurrencyBar(BarTypes::Coins).GetRect();
        case UIElement::MaterialsBar:
            return barsManager->GetCurrencyBar(BarTypes::Materials).GetRect();
        case UIElement::Battery:
            // Without a battery the fade stands in for it. MoveBelow then compares the fade with
            // itself, finds the same parent and index, and leaves it at its place.
            return engine::RectOf(battery ? battery->Owner() : transparentFade->Owner());
        default:
            const PopupBase* popup = popupsManager->FindPopup(element);
            return popup ? popup->GetRect() : engine::RectOf(transparentFade->Owner());
    }
}

// Adds one request to the fade, which ProcessActionsOnPopupClosed gives back. An override has to
// keep the two in balance, or the scene stays dark or brightens too early.
void UIManagerBase::ProcessActionsOnPopupOpening(UIElement popupType, float fadeAlpha, bool) {
    constexpr float VOLUME_BEHIND_POPUPS = 0.4f;
    HideHint();
    ShowTransparentFade(popupType, fadeAlpha);
    SetEffectsVolume(VOLUME_BEHIND_POPUPS);
    if (popupType != UIElement::ShopPopup) {  // which has a sound of its own
        Sound::PlaySound(UISounds::OpenPopup, soundsPack);
    }
}

void UIManagerBase::ProcessActionsOnPopupClosed(UIElement, bool, bool) {
    HideTransparentFade();
    // With two popups open, closing one takes the count from 2 to 1: the scene stays dark, the
    // fade moves below the popup that is now on top, and the effects stay low. Full volume returns
    // with the last one.
    if (const PopupBase* next = popupsManager->FindTopPopup()) {
        transparentFade->MoveBelow(next->Owner());
    } else {
        SetEffectsVolume(1);
    }
    Sound::PlaySound(UISounds::ClosePopup, soundsPack);
}

void UIManagerBase::SetEffectsVolume(float volume) {
    // Without a sound manager the change is dropped.
    if (Sound::SoundManager::HasInstance()) {
        Sound::SoundManager::Instance().SetSFXMixerVolume(volume);
    }
}

}  // namespace Shared
