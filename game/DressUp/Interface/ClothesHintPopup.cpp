#include "game/DressUp/Interface/ClothesHintPopup.h"

namespace DressUp {

void ClothesHintPopup::OnCreated() {
    constexpr float PULSATE_TIME = 0.75f;
    PopupBase::OnCreated();
    confirmButton->Clicked.Subscribe(this, [this] { ConfirmButtonClicked.Raise(); });
    confirmButton->PressedUp.Subscribe(this, [this] {
        if (confirmButton->Owner().IsActive()) {
            confirmButton->PlayPulsateAnimation(0, PULSATE_TIME, true);
        }
    });
}

void ClothesHintPopup::Open() {
    PopupBase::Open();
    EnableButton(*confirmButton, true);
}

void ClothesHintPopup::Close() {
    PopupBase::Close();
    DisableButton(*confirmButton, false);
}

}  // namespace DressUp
