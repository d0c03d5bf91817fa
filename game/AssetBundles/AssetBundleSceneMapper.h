#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/content/DataAsset.h"
#include "game/AssetBundles/AssetBundleType.h"
#include "game/Enums/Scene.h"

namespace AssetBundles {

/// Which bundles stay open all the time, and which further ones each scene needs.
class AssetBundleSceneMapper : public engine::DataAsset {
public:
    std::vector<AssetBundleType> alwaysLoadedBundles;
    engine::OrderedMap<Enums::Scene, std::vector<AssetBundleType>> usedBundles;

    FIELDS(AssetBundleSceneMapper, engine::DataAsset, alwaysLoadedBundles, usedBundles)
};

}  // namespace AssetBundles
