#pragma once

#include "engine/base/Maths.h"
#include "engine/content/DataAsset.h"

namespace HubArea {

/// Something on the floor that a dragged pet stays in front of: the points of its front edge from left to
/// right.
struct DragBoundData {
    std::vector<engine::Vec3> curvePoints;

    FIELDS(DragBoundData, engine::NoBase, curvePoints)
};

/// What keeps dragged pets in front in one area.
class DragBoundDataHolder : public engine::DataAsset {
public:
    /// How deep into the room a pet can be dragged there; without end where nothing stands.
    float FrontAt(float x) const;

    FIELDS(DragBoundDataHolder, engine::DataAsset, boundData)

private:
    std::vector<DragBoundData> boundData;
};

}  // namespace HubArea
