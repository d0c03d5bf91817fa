/*
 * Loads an area's claw skin from the bundle claw_shared_data; the asset's name begins with the
 * area's, as in HomeClawSkinData.
 */
#include "game/Shared/Data/ClawSkinData.h"

#include "game/AssetBundles/AssetBundleLoader.h"

namespace Shared {

engine::AssetRef<ClawSkinData> LoadClawSkinData(Enums::HubAreaType area) {
    using AssetBundles::AssetBundleLoader;
    return AssetBundleLoader::Instance().LoadAssetFromBundle<ClawSkinData>(
        engine::NameOf(area) + "ClawSkinData", AssetBundles::AssetBundleType::claw_shared_data);
}

}  // namespace Shared
