#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/draw/Texture.h"
#include "game/Enums/HubAreaType.h"

namespace Shared {

using namespace Enums;

struct UnlockableAreaData {
    std::string name;
    HubAreaType unlockableArea{};
    HubAreaType requiredAreaToComplete{};
    std::string lockSprite;  // its path; a scene shows one of them at most, but for the map

    FIELDS(UnlockableAreaData, engine::NoBase, name, unlockableArea, requiredAreaToComplete, lockSprite)
};

/// Which area opens when another one is completed. Each area opens one other at most.
class MapProgressionLocksData : public engine::DataAsset {
public:
    /// Nothing when completing this area opens no other.
    std::optional<HubAreaType> TryGetUnlockableArea(HubAreaType requiredArea) const;
    /// Home for an area that nothing locks.
    HubAreaType GetRequiredAreaToComplete(HubAreaType unlockableArea) const;
    engine::AssetRef<engine::Texture> GetLockSpriteForUnlockableArea(HubAreaType unlockableArea) const;
    engine::AssetRef<engine::Texture> GetLockSpriteByRequiredArea(HubAreaType requiredArea) const;

    FIELDS(MapProgressionLocksData, engine::DataAsset, locksData)

private:
    void OnLoaded() override;

    using Area = HubAreaType UnlockableAreaData::*;
    const UnlockableAreaData* Find(Area member, HubAreaType area) const;

    std::vector<UnlockableAreaData> locksData;
};

}  // namespace Shared
