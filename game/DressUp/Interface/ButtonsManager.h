/*
 * Switches the save and clear buttons on and off together. Showing them also starts their appear
 * animation, while hiding takes effect at once.
 */
#pragma once

#include "game/Shared/Interface/Buttons/ButtonsManagerBase.h"

namespace DressUp {

/// The two buttons of the dress-up room: one leaves it, one undresses the pet.
class ButtonsManager : public Shared::ButtonsManagerBase {
public:
    void ShowButtons() override;
    void HideButtons() override;

    Shared::BaseUIButton& SaveDataButton() const { return *saveDataButton; }
    Shared::BaseUIButton& ClearDataButton() const { return *clearDataButton; }

    FIELDS(ButtonsManager, Shared::ButtonsManagerBase, saveDataButton, clearDataButton)

private:
    engine::Ref<Shared::BaseUIButton> saveDataButton;
    engine::Ref<Shared::BaseUIButton> clearDataButton;
};

// Defined in a header outside the class, so it needs inline to be included in more than one source
// file.
inline void ButtonsManager::ShowButtons() {
    // The list copies the two references, not the buttons.
    for (const auto& button : {saveDataButton, clearDataButton}) {
        button->Owner().SetActive(true);
        button->PlayAppearAnimation();
    }
}

inline void ButtonsManager::HideButtons() {
    saveDataButton->Owner().SetActive(false);
    clearDataButton->Owner().SetActive(false);
}

}  // namespace DressUp
