#pragma once

#include <string>
#include <vector>

#include "engine/content/DataAsset.h"
#include "game/Enums/HubAreaType.h"

namespace Shared {

/// One of the pictures between which an element changes while the player waits.
struct ElementFrameData {
    std::string sprite;  // its path; all areas together are too much to be kept in memory
    engine::Vec2 position{0};
    engine::Vec2 dimensions{0};
    float rotation = 0;           // degrees
    bool setLayerToBack = false;  // behind all others instead of in front

    FIELDS(ElementFrameData, engine::NoBase, sprite, position, dimensions, rotation, setLayerToBack)
};

struct LoadingScreenElementData {
    std::string name;
    std::vector<ElementFrameData> elementsFrameData;  // at least one

    FIELDS(LoadingScreenElementData, engine::NoBase, name, elementsFrameData)
};

/// What the loading screen shows for one area.
class LoadingScreenData : public engine::DataAsset {
public:
    Enums::HubAreaType area{};
    engine::Color topGradientColor;
    engine::Color bottomGradientColor;
    std::vector<LoadingScreenElementData> screenElements;

    FIELDS(LoadingScreenData, engine::DataAsset, area, topGradientColor, bottomGradientColor, screenElements)
};

}  // namespace Shared
