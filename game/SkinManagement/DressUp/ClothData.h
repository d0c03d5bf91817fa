#pragma once

#include <string>
#include <vector>

#include "engine/base/Maths.h"
#include "engine/content/DataAsset.h"
#include "game/Enums/EnumsFwd.h"

namespace SkinManagement {

using namespace Enums;

/// One cloth. Saves know it by its name.
struct ClothData : engine::DataAsset {
    std::string itemName;
    ClothType type{};
    std::vector<std::string> itemAssetPaths;  // pictures for the places of the type, in their order

    std::string iconPath;  // on buttons
    engine::Vec2 iconSize{0};
    engine::Vec2 iconPosition{0};

    std::string act;       // what a pet does when it has just put it on; left out, that of its sort
    std::string farewell;  // the same for the last look into the mirror

    FIELDS(ClothData, engine::DataAsset, itemName, type, itemAssetPaths, iconPath, iconSize, iconPosition,
           act, farewell)
};

using Clothes = std::vector<engine::AssetRef<ClothData>>;

/// Clothes that belong together.
struct ClothesList : engine::DataAsset {
    Clothes clothes;

    FIELDS(ClothesList, engine::DataAsset, clothes)
};

}  // namespace SkinManagement
