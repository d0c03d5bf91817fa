/*
 * Sets the strength of the magnetic field for a grab and steers what is caught to the poles.
 * TryGrab starts the field and the show of MagnetPull, UpdateManually drives both once the base
 * has done its part, and CollectDetectedItems ends them.
 */
#include "game/ClawMinigame/Claws/MagnetController.h"

#include "game/ClawMinigame/Data/GameConfig.h"

namespace ClawMinigame {

bool MagnetController::TryGrab(engine::Ref<engine::Transform> target) {
    constexpr float FORCE_MAGNITUDE_OFFSET = 3.15f;  // at this height a target needs no force at all
    if (!ClawControllerBase::TryGrab(target)) {
        return false;
    }
    // A target at y = -1.85 is 5 away from the offset, which gives 5 times magnetForce.
    magnetPhysics->strength = std::abs(target->Position().y - FORCE_MAGNITUDE_OFFSET) * Config().magnetForce;
    pull->Begin(ItemsContainer().Owner());
    return true;
}

void MagnetController::UpdateManually() {
    ClawControllerBase::UpdateManually();
    for (const engine::Ref<ItemBase>& each : CollectedItems()) {
        Draw(*each);
    }
    pull->UpdateManually(CollectedItems());
}

void MagnetController::Draw(ItemBase& item) const {
    constexpr float HALF_GAP = 0.7f;  // between the poles
    constexpr float BELOW = 0.35f;    // them, so that the heap is seen
    constexpr float SPEED = 9;        // for each unit that is left
    constexpr float FASTEST = 8;
    constexpr float NEAR = 0.01f;
    const engine::Transform& poles = Detector();
    // In the poles' own space the goal stays the same however the magnet is turned.
    const engine::Vec2 place(glm::inverse(poles.WorldMatrix()) *
                             engine::Vec4(item.GetTransform().Position(), 1));
    // An item at x = 1 has to go 0.3 to the left, while one at x = 0.2 keeps its x and only
    // changes its height.
    const engine::Vec2 way(std::clamp(place.x, -HALF_GAP, HALF_GAP) - place.x, -BELOW - place.y);
    const float left = std::max(glm::length(way), NEAR);
    const engine::Vec3 direction = poles.Rotation() * engine::Vec3(way / left, 0);
    // With 0.5 left it moves at 4.5, and from about 0.89 on at the full 8. It slows down as it
    // arrives, so it does not overshoot.
    item.SetVelocity(engine::Vec2(direction) * std::min(left * SPEED, FASTEST));
}

void MagnetController::CollectDetectedItems() {
    constexpr float FORCE_AT_REST = 1;
    pull->End();
    ClawControllerBase::CollectDetectedItems();
    magnetPhysics->strength = FORCE_AT_REST;
}

}  // namespace ClawMinigame
