#pragma once

#include "engine/base/Enums.h"
#include "engine/base/Maths.h"
#include "engine/content/DataAsset.h"

namespace Varnholt {

enum class RenderType { Video, Banner };
ENUM_NAMES(RenderType, Video, Banner)

/// What a surface in the game can show.
class InGameAdUnitConfig : public engine::DataAsset {
public:
    RenderType renderType{};

    /// Width divided by height.
    float AspectRatio() const { return aspectRatio.x / aspectRatio.y; }

    FIELDS(InGameAdUnitConfig, engine::DataAsset, renderType, aspectRatio)

private:
    engine::Vec2 aspectRatio{16, 9};
};

}  // namespace Varnholt
