/*
 * Lends out trail numbers from a queue that Init fills and each arrival refills. Energy trails are
 * also noted in a list of their own, so that their arrival can raise an extra event.
 */
#include "game/Effects/HubAreaEffectManager.h"

#include "game/Utils/GlobalConstants.h"

namespace Effects {

void HubAreaEffectManager::Init(engine::Camera& sceneCamera, engine::RectTransform* persistentTrailTarget) {
    EffectsManager::Init(sceneCamera, persistentTrailTarget);
    for (int trail = 0; trail < MaxTrailsCount(); ++trail) {
        availableTrailIndexes.push_back(trail);
    }
}

std::optional<int> HubAreaEffectManager::TryGetAvailableTrail() {
    if (availableTrailIndexes.empty()) {
        return std::nullopt;
    }
    const int trail = availableTrailIndexes.front();
    availableTrailIndexes.pop_front();
    return trail;
}

std::optional<int> HubAreaEffectManager::TryGetEnergyTrail() {
    // The battery is asked first, so that no number leaves the queue for a flight that will not
    // take place.
    const std::optional<int> trail = isBatteryHidden() ? std::nullopt : TryGetAvailableTrail();
    if (trail) {
        energyTrails.push_back(*trail);
    }
    return trail;
}

engine::Quaternion HubAreaEffectManager::EffectRotation() const {
    return Utils::HUB_CAMERA_ROTATION;
}

void HubAreaEffectManager::OnTrailSequenceComplete(int trail, engine::Vec3) {
    // Queued before the event, so that a listener can already take this number again.
    availableTrailIndexes.push_back(trail);
    if (std::erase(energyTrails, trail) > 0) {
        EnergyArrived.Raise();
    }
}

}  // namespace Effects
