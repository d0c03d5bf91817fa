#pragma once

#include "game/Shared/Interface/Popups/PopupBase.h"

namespace DressUp {

/// Tells where clothes come from that the player has never had: its button leads to the claw machine.
class ClothesHintPopup : public Shared::PopupBase {
public:
    engine::Event<void()> ConfirmButtonClicked;

    void Open() override;
    void Close() override;

    FIELDS(ClothesHintPopup, Shared::PopupBase, confirmButton)

protected:
    void OnCreated() override;

private:
    engine::Ref<Shared::BaseUIButton> confirmButton;
};

}  // namespace DressUp
