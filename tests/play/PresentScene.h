#pragma once

#include "engine/base/Enums.h"
#include "engine/content/Scenes.h"
#include "engine/objects/World.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Shared/Scenes/SceneHandlerBase.h"
#include "tools/playthrough/Driver.h"

/// What a play finds in the present scene, and how it gets to the next one.
namespace tests {

/// The first component of this class; there must be one.
template <class Component>
Component& FindInScene() {
    return *engine::World::Instance().SceneRoot().GetInChildren<Component>();
}

/// Whether the scene runs and no loading screen covers it.
inline bool IsSceneOpen(const std::string& scene) {
    return engine::Scenes::Current() == scene && !Shared::TransitionController::Instance().IsOverlayVisible();
}

inline void WaitForScene(Playthrough::Driver& driver, const std::string& scene) {
    driver.WaitFor(
        scene, [&] { return IsSceneOpen(scene); }, 30);
}

/// Begins the way to another scene as the game's own buttons do.
inline void LeaveFor(Enums::Scene scene, bool showForcedAd = false) {
    FindInScene<Shared::SceneHandlerBase>().GetSceneLoader().LoadScene(scene, showForcedAd);
}

inline void GoTo(Playthrough::Driver& driver, Enums::Scene scene) {
    LeaveFor(scene);
    WaitForScene(driver, engine::NameOf(scene));
}

}  // namespace tests
