/*
 * Shows and hides the hub's main buttons and lets them grow into view. Shop and map have
 * conditions of their own, made of the interface's state and the saved progress, so they go
 * through their update methods while the rest simply appear. All of them grow through the same
 * Show, whose tween also tells RevealShopButton when to call back.
 */
#include "game/HubArea/UI/ButtonsManager.h"

#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea {

using SavedData::SavedDataManager;

bool ButtonsManager::IsShopButtonEnabled() const {
    return uiState == Shared::UIState::Visible && SavedDataManager::Instance().HubData().IsCoinsShopEnabled();
}

bool ButtonsManager::IsMapButtonEnabled() const {
    return uiState == Shared::UIState::Visible && SavedDataManager::Instance().PlayerData().IsMapEnabled();
}

void ButtonsManager::ShowButtons() {
    // The loop leaves these out: shop and map are decided by the updates below, and HideButtons
    // never takes the claw button away.
    const std::initializer_list<const Shared::BaseUIButton*> special{&*clawButton, &*shopButton, &*mapButton};
    for (const auto& button : MainButtons()) {
        if (std::ranges::find(special, &*button) == special.end()) {
            Show(*button);
        }
    }
    UpdateShopButton();
    UpdateMapButton();
}

void ButtonsManager::HideButtons() {
    for (const auto& button : MainButtons()) {
        if (&*button != &*clawButton) {
            button->Owner().SetActive(false);
        }
    }
}

void ButtonsManager::UpdateShopButton() {
    if (IsShopButtonEnabled()) {
        Show(*shopButton);
        // Set only when this method runs, so it has to be called again whenever a sequence begins
        // or ends.
        shopButton->SetInteractable(!isAnySequenceShown);
    } else {
        shopButton->Owner().SetActive(false);
    }
}

void ButtonsManager::UpdateMapButton() {
    if (IsMapButtonEnabled()) {
        Show(*mapButton);
    } else {
        mapButton->Owner().SetActive(false);
    }
}

engine::Tween ButtonsManager::Show(Shared::BaseUIButton& button) {
    constexpr float GROWING_TIME = 0.45f;
    constexpr engine::Vec3 FULL_SIZE{1};
    // Only a button that was off starts from nothing. One that is still growing goes on from its
    // present size.
    if (!button.Owner().IsSwitchedOn()) {
        button.Owner().SetActive(true);
        button.GetTransform().SetScale(0);
    }
    // Stops the earlier growth first, so that two tweens don't pull at the same scale.
    button.KillTweens();
    if (button.GetTransform().LocalScale() == FULL_SIZE) {
        // An empty tween isn't running, which RevealShopButton takes as a sign to call back at
        // once.
        return {};
    }
    return button.GetTransform().TweenScale(FULL_SIZE, GROWING_TIME).SetTarget(&button);
}

void ButtonsManager::RevealShopButton(engine::Callback<void()> whenShown) {
    // Calls Show directly and so passes by the conditions of UpdateShopButton. Whether the button
    // can be pressed is not changed here.
    if (engine::Tween growing = Show(*shopButton); growing.IsRunning()) {
        growing.OnComplete(this, std::move(whenShown));
    } else {
        whenShown();
    }
}

void ButtonsManager::SetAllButtonsInteractable(bool interactable) {
    for (const auto& button : MainButtons()) {
        button->SetInteractable(interactable);
    }
}

}  // namespace HubArea
