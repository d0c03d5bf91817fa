/*
 * Passes taps on its button on as ConfirmButtonClicked and hangs the picture of the wanted cloth
 * into the claw's skeleton; the button is enabled on opening and disabled on closing.
 */
#include "game/DressUp/Interface/ClothesHintPopup.h"

namespace DressUp {

void ClothesHintPopup::OnCreated() {
    constexpr float PULSATE_TIME = 0.75f;
    PopupBase::OnCreated();
    confirmButton->Clicked.Subscribe(this, [this] { ConfirmButtonClicked.Raise(); });
    confirmButton->PressedUp.Subscribe(this, [this] {
        // The button may be inactive by the time the finger lifts; then no pulsating is started.
        if (confirmButton->Owner().IsActive()) {
            confirmButton->PlayPulsateAnimation(0, PULSATE_TIME, true);
        }
    });
}

void ClothesHintPopup::SetCloth(const SkinManagement::ClothData& cloth) {
    claw->GetSkeleton().HangPicture("cloth", engine::Assets::Load<engine::Texture>(cloth.iconPath));
}

void ClothesHintPopup::Open() {
    PopupBase::Open();
    EnableButton(*confirmButton, true);
    claw->Play("Idle", true);  // from its beginning
}

void ClothesHintPopup::Close() {
    PopupBase::Close();
    DisableButton(*confirmButton, false);
}

}  // namespace DressUp
