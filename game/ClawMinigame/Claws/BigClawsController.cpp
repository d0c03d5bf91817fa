/*
 * After the shared update has moved the claw, keeps its head within reach of x = 0.
 */
#include "game/ClawMinigame/Claws/BigClawsController.h"

namespace ClawMinigame {

void BigClawsController::UpdateManually() {
    ClawControllerBase::UpdateManually();
    const engine::Vec3 head = Head().Position();
    Head().SetPosition({std::clamp(Position().x, -reach, reach), head.y, head.z});
}

}  // namespace ClawMinigame
