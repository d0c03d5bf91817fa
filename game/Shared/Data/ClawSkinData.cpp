#include "game/Shared/Data/ClawSkinData.h"

#include "game/AssetBundles/AssetBundleLoader.h"

namespace Shared {

std::shared_ptr<ClawSkinData> LoadClawSkinData(Enums::HubAreaType area) {
    using AssetBundles::AssetBundleLoader;
    return AssetBundleLoader::Instance().LoadAssetFromBundle<ClawSkinData>(
        engine::NameOf(area) + "ClawSkinData", AssetBundles::AssetBundleType::claw_shared_data);
}

}  // namespace Shared
