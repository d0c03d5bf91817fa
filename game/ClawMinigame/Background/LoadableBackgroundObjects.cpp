/*
 * Hands the set-up and the frame's update on to the layers and the animated objects.
 */
#include "game/ClawMinigame/Background/LoadableBackgroundObjects.h"

namespace ClawMinigame {

// Each layer takes its present x as its resting place here, so a second call after the layers have
// moved would shift them.
void LoadableBackgroundObjects::Init(engine::Transform& camera) {
    for (const auto& each : parallaxObjects) {
        each->Init(camera);
    }
    for (const auto& each : animatedObjects) {
        each->Init();
    }
}

void LoadableBackgroundObjects::UpdateManually() {
    for (const auto& each : parallaxObjects) {
        each->UpdateManually();
    }
    for (const auto& each : animatedObjects) {
        each->UpdateManually();
    }
}

}  // namespace ClawMinigame
