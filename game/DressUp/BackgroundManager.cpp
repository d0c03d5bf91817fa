#include "game/DressUp/BackgroundManager.h"

#include "game/AssetBundles/AssetBundleLoader.h"

namespace DressUp {

void BackgroundManager::Init(Enums::HubAreaType area) {
    const auto objects = AssetBundles::AssetBundleLoader::Instance().LoadAssetFromBundle<engine::Template>(
        engine::NameOf(area) + "LoadableBackgroundObjects",
        AssetBundles::AssetBundleType::dress_up_backgrounds);
    loadableObjects = objects->Copy<LoadableBackgroundObjects>(&Owner());
}

void BackgroundManager::UnloadBackground() {
    if (loadableObjects) {
        loadableObjects->Owner().Destroy();
        loadableObjects = nullptr;
    }
}

void BackgroundManager::Admire() {
    PlayLights("Wave");
    if (!loadableObjects || loadableObjects->admirers.empty()) {
        return;
    }
    lastAdmirers = lastAdmirers % loadableObjects->admirers.size() + 1;
    LetAdmire(lastAdmirers);
}

void BackgroundManager::WaveGoodbye() {
    PlayLights("ThreeWaves");
    if (loadableObjects) {
        LetAdmire(loadableObjects->admirers.size());
    }
}

void BackgroundManager::LetAdmire(size_t count) {
    const auto& admirers = loadableObjects->admirers;
    for (size_t i = 0; i < count; ++i) {
        if (admirers[i]->IsPlaying("Idle")) {  // else it has a scene of its own
            admirers[i]->PlayOnce("Admires", "Idle");
        }
    }
}

void BackgroundManager::PlayLights(std::string_view animation) {
    constexpr int TRACK = 1;  // the lamp goes on moving below it
    if (loadableObjects && loadableObjects->lights) {
        loadableObjects->lights->Play(animation, false, TRACK);
    }
}

}  // namespace DressUp
