#include "game/Shared/Scenes/SnapshotReturn.h"

#include "engine/objects/World.h"
#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Shared/Scenes/SceneHandlerBase.h"

namespace Shared::SnapshotReturn {

namespace {

void GoToTitle() {
    auto* handler = engine::World::Instance().SceneRoot().GetInChildren<SceneHandlerBase>();
    if (!handler) {
        return;  // the studio's greeting leads there anyway
    }
    // Another scene may be on its way; it belongs to the old game.
    TransitionController::Instance().BreakOff();
    handler->GetSceneLoader().LoadScene(Scene::Intro, false);
}

}  // namespace

void Init() {
    Varnholt::GameSnapshotController::GameReady().Subscribe(engine::FOREVER, GoToTitle);
}

}  // namespace Shared::SnapshotReturn
