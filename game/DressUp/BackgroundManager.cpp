/*
 * Copies the background template named after the area from the dress-up bundle, and destroys the
 * copy on request.
 */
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
        // Cleared so that a second call finds nothing to destroy.
        loadableObjects = nullptr;
    }
}

}  // namespace DressUp
