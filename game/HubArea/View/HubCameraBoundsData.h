#pragma once

#include "engine/content/DataAsset.h"

namespace HubArea {

/// How far the view may reach to both sides of an area.
class HubCameraBoundsData : public engine::DataAsset {
public:
    float cameraBoundXLeft = 0;
    float cameraBoundXRight = 0;

    FIELDS(HubCameraBoundsData, engine::DataAsset, cameraBoundXLeft, cameraBoundXRight)
};

}  // namespace HubArea
