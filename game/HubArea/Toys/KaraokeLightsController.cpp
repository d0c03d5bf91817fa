/*
 * Sets a row of lamps blinking, together or by turns, or turns them off.
 */
#include "game/HubArea/Toys/KaraokeLightsController.h"

namespace HubArea::Toys {

void KaraokeLightsController::SetLightsMode(KaraokeLightsMode mode) {
    bool isLater = mode == KaraokeLightsMode::BlinkAlternate;
    for (const auto& each : lightAnimators) {
        if (mode == KaraokeLightsMode::Off) {
            each->TurnOff();
        } else {
            // By turns, a fade of 0.5 gives 0.5, 0, 0.5, 0 along the row.
            each->Init(fadeDuration, isLater ? fadeDuration : 0);
            isLater = mode == KaraokeLightsMode::BlinkAlternate && !isLater;
        }
    }
}

}  // namespace HubArea::Toys
