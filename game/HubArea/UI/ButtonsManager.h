#pragma once

#include "game/HubArea/UI/ClawButton.h"
#include "game/Shared/Interface/Buttons/ButtonsManagerBase.h"

namespace HubArea {

/// The hub's main buttons. The claw button is always there; the shop and the map come when the player has
/// been shown what they are for, all others with the interface.
class ButtonsManager : public Shared::ButtonsManagerBase {
public:
    ClawButton& Claw() const { return *clawButton; }
    Shared::BaseUIButton& Shop() const { return *shopButton; }
    Shared::BaseUIButton& Collection() const { return *collectionButton; }
    Shared::BaseUIButton& Map() const { return *mapButton; }

    void ShowButtons() override;
    void HideButtons() override;

    /// Shows or hides it. Nobody can shop while something plays that must not be interrupted.
    void UpdateShopButton();
    void UpdateMapButton();
    /// Lets the shop button pop up, also in a hidden interface, and calls back when it can be pointed at.
    void RevealShopButton(engine::Callback<void()> whenShown);

    void SetAllButtonsInteractable(bool interactable);

    FIELDS(ButtonsManager, Shared::ButtonsManagerBase, clawButton, shopButton, collectionButton, mapButton)

private:
    bool IsShopButtonEnabled() const;
    bool IsMapButtonEnabled() const;
    /// The way to its full size; none when it has that already.
    static engine::Tween Show(Shared::BaseUIButton& button);

    engine::Ref<ClawButton> clawButton;
    engine::Ref<Shared::BaseUIButton> shopButton;
    engine::Ref<Shared::BaseUIButton> collectionButton;
    engine::Ref<Shared::BaseUIButton> mapButton;
};

}  // namespace HubArea
