#pragma once

#include "engine/interface/Text.h"
#include "game/Enums/ClawType.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"

namespace ClawMinigame {

using Enums::ClawType;

/// Brings a power-up claw, as long as the player has any turns of it. Tapped again, it takes the claw back.
class PowerUpButton : public Shared::BaseUIButton {
public:
    /// The basic claw when this one was selected.
    engine::Event<void(ClawType type)> PowerUpSelected;

    void Init(ClawType newType, engine::AssetRef<engine::Texture> picture);
    void SetAmount(int newAmount, bool isAnimated);
    void Select();
    void Deselect();

    ClawType Type() const { return type; }
    int Amount() const { return amount; }

    FIELDS(PowerUpButton, Shared::BaseUIButton, amountText, badge, icon, selectionIcons)

protected:
    void OnCreated() override;

private:
    void UpdateState(bool newIsSelected);

    engine::Ref<engine::Text> amountText;
    engine::Ref<engine::RectTransform> badge;  // holds the amount
    engine::Ref<engine::Image> icon;
    std::vector<engine::Ref<engine::RectTransform>> selectionIcons;  // seen while it is selected

    ClawType type{};
    int amount = 0;
    bool isSelected = false;
};

}  // namespace ClawMinigame
