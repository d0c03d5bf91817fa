#include "game/ClawMinigame/Claws/MagnetController.h"

#include "game/ClawMinigame/Data/GameConfig.h"

namespace ClawMinigame {

bool MagnetController::TryGrab(engine::Ref<engine::Transform> target) {
    constexpr float FORCE_MAGNITUDE_OFFSET = 3.15f;  // at this height a target needs no force at all
    if (!ClawControllerBase::TryGrab(target)) {
        return false;
    }
    magnetPhysics->strength = std::abs(target->Position().y - FORCE_MAGNITUDE_OFFSET) * Config().magnetForce;
    return true;
}

void MagnetController::CollectDetectedItems() {
    constexpr float FORCE_AT_REST = 1;
    ClawControllerBase::CollectDetectedItems();
    magnetPhysics->strength = FORCE_AT_REST;
}

}  // namespace ClawMinigame
