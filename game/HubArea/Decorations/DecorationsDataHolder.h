#pragma once

#include "engine/base/Maths.h"
#include "engine/content/DataAsset.h"
#include "game/HubArea/Decorations/DecorationType.h"

namespace HubArea::Decorations {

struct DecorationTransformData {
    engine::Vec3 position{0};
    engine::Vec3 scale{1};

    FIELDS(DecorationTransformData, engine::NoBase, position, scale)
};

/// One decoration and every place in the hub where it stands.
struct DecorationData {
    DecorationType type{};
    std::string prefabName;  // in the bundle of decorations
    std::vector<DecorationTransformData> placementsInHub;

    FIELDS(DecorationData, engine::NoBase, type, prefabName, placementsInHub)
};

/// The decorations of an area.
class DecorationsDataHolder : public engine::DataAsset {
public:
    std::vector<DecorationData> decorationsData;

    FIELDS(DecorationsDataHolder, engine::DataAsset, decorationsData)
};

}  // namespace HubArea::Decorations
