#pragma once

#include <memory>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/draw/Texture.h"
#include "game/Enums/HubAreaType.h"

namespace Shared {

/// How the claw looks in one area.
class ClawSkinData : public engine::DataAsset {
public:
    Enums::HubAreaType type{};
    engine::AssetRef<engine::Texture> pipeSprite;
    std::vector<engine::AssetRef<engine::Texture>> clawSprites;

    FIELDS(ClawSkinData, engine::DataAsset, type, pipeSprite, clawSprites)
};

/// For scenes whose bundles hold the claw's shared data. None when it is not there.
engine::AssetRef<ClawSkinData> LoadClawSkinData(Enums::HubAreaType area);

}  // namespace Shared
