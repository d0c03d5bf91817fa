#pragma once

#include "game/HubArea/Chars/InteractableCharBase.h"

namespace HubArea {

/// The part of a character that gets wet. Water tells it when it comes in and when it leaves.
class CharEffectsTrigger : public engine::Component {
public:
    void TriggerWaterEnter(const engine::Bounds& waterBounds) { charController->OnWaterEntered(waterBounds); }
    void TriggerWaterExit() { charController->OnWaterExited(); }

    FIELDS(CharEffectsTrigger, engine::Component, charController)

private:
    engine::Ref<InteractableCharBase> charController;
};

}  // namespace HubArea
