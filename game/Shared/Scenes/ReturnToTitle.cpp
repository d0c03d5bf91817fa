#include "game/Shared/Scenes/ReturnToTitle.h"

#include "engine/content/Scenes.h"
#include "engine/tweens/TweenRunner.h"
#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "game/AssetBundles/AssetBundleLoader.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace Shared::ReturnToTitle {

namespace {

void GoToTitle() {
    Sound::StopBackgroundTracks();
    Sound::SoundManager::Instance().StopAllSounds();
    engine::TweenRunner::Instance().KillAll();
    AssetBundles::AssetBundleLoader::Instance().TryUnloadAllBundles();
    Utils::TempDataManager::Instance().currentScene = Enums::Scene::Intro;
    engine::Scenes::Load(engine::NameOf(Enums::Scene::Intro));
}

}  // namespace

void Init() {
    Varnholt::GameSnapshotController::GameReady().Subscribe(engine::FOREVER, GoToTitle);
}

}  // namespace Shared::ReturnToTitle
