/*
 * Hands the saved counts out to a fixed row of buttons and passes their taps on through a single
 * event. Init gives each used button its claw and drops the rest, so the later calls can look
 * buttons up by claw. Selection comes from outside through SelectButton; a tap alone only raises
 * the event.
 */
#include "game/ClawMinigame/Interface/PowerUpPanel.h"

#include "engine/base/Log.h"

namespace ClawMinigame {

void PowerUpPanel::OnCreated() {
    for (const auto& each : powerUpButtons) {
        each->PowerUpSelected.Subscribe(this, [this](ClawType type) { PowerUpSelected.Raise(type); });
    }
}

void PowerUpPanel::Init(const PowerUpCounts& counts, const PowerUpPictures& pictures, bool areCountsShown) {
    isReady = true;
    size_t next = 0;
    for (const auto& [type, count] : counts) {
        // Counts and buttons are paired by position. With five counts and four buttons, the fifth
        // claw gets no button and the error is logged.
        if (next == powerUpButtons.size()) {
            engine::LogError("Index is out of power up buttons list count!");
            return;
        }
        PowerUpButton& button = *powerUpButtons[next++];
        button.Init(type, pictures.Get(type));
        // Hidden counts are passed as 0, which also hides the badge and keeps the button from
        // being tapped.
        button.SetAmount(areCountsShown ? count : 0, false);
        button.SetInteractable(areCountsShown && count > 0);
    }
    // Spare buttons leave the list as well as the screen, since they have no claw of their own and
    // FindButton could mistake their default type for a real one. With three counts and five
    // buttons, the last two go.
    for (; next < powerUpButtons.size(); powerUpButtons.pop_back()) {
        powerUpButtons.back()->Owner().SetActive(false);
    }
}

PowerUpButton* PowerUpPanel::FindButton(ClawType type) const {
    const auto found =
        std::ranges::find_if(powerUpButtons, [type](const auto& button) { return button->Type() == type; });
    return found == powerUpButtons.end() ? nullptr : found->Get();
}

void PowerUpPanel::UpdatePowerUpsTurnsAmount(const PowerUpCounts& counts) {
    for (const auto& [type, count] : counts) {
        SetPowerUpTurnsAmount(type, count);
    }
}

void PowerUpPanel::SetPowerUpTurnsAmount(ClawType type, int amount) {
    if (PowerUpButton* button = FindButton(type)) {
        button->SetAmount(amount, true);
    } else {
        engine::LogError("Failed to set remaining turns count for {} power-up button!", engine::NameOf(type));
    }
}

void PowerUpPanel::SelectButton(ClawType type) {
    // The choice is stored even before Init, so the next call knows which button to deselect.
    const ClawType previousType = std::exchange(selectedType, type);
    if (!isReady) {
        return;
    }
    if (PowerUpButton* previous = FindButton(previousType)) {
        previous->Deselect();
    }
    // Selecting comes last, so choosing the same claw again leaves its button selected. A claw
    // without a button, such as the basic one, only clears the previous choice.
    if (PowerUpButton* selected = FindButton(type)) {
        selected->Select();
    }
}

void PowerUpPanel::ToggleAllButtonsInteraction(bool isOn) {
    for (const auto& button : powerUpButtons) {
        // Turning all of them on still leaves out buttons without turns, so the amounts must be up
        // to date before this call.
        button->SetInteractable(isOn && button->Amount() > 0);
    }
}

void PowerUpPanel::PulsateButtons() {
    constexpr float DELAY_BETWEEN = 0.05f;
    constexpr float PULSATE_TIME = 0.2f;
    float delay = 0;
    for (const auto& button : powerUpButtons) {
        // The buttons start 0.05 apart: 0, 0.05, 0.1 and so on.
        button->PlayPulsateAnimation(delay, PULSATE_TIME, false);
        delay += DELAY_BETWEEN;
    }
}

}  // namespace ClawMinigame
