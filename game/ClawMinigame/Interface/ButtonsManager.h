#pragma once

#include "engine/base/OrderedMap.h"
#include "game/Shared/Interface/Buttons/ButtonsManagerBase.h"

namespace ClawMinigame {

enum class ButtonType { MoveLeft = 0, MoveRight = 1, Grab = 2, Home = 3, Inventory = 4, PowerUpAd = 6 };
ENUM_NAMES(ButtonType, MoveLeft, MoveRight, Grab, Home, Inventory, PowerUpAd)

/// The buttons of the claw machine, but for those of the power-ups.
class ButtonsManager : public Shared::ButtonsManagerBase {
public:
    Shared::BaseUIButton& GetButton(ButtonType type) const { return *buttons.At(type); }

    FIELDS(ButtonsManager, Shared::ButtonsManagerBase, buttons)

private:
    engine::OrderedMap<ButtonType, engine::Ref<Shared::BaseUIButton>> buttons;  // one for each type
};

}  // namespace ClawMinigame
