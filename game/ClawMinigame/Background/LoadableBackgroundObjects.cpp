#include "game/ClawMinigame/Background/LoadableBackgroundObjects.h"

namespace ClawMinigame {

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

void LoadableBackgroundObjects::AnswerTouch(engine::Vec2 place) {
    audience->AnswerTouch(place);
    for (const auto& each : animatedObjects) {
        if (each->AnswerTouch(place)) {
            audience->PlaySound(Mood::Tapped);
        }
    }
}

}  // namespace ClawMinigame
