#pragma once

#include <vector>

#include "engine/objects/Object.h"
#include "engine/objects/Transform.h"

namespace HubArea::House {

/// A piece of the house that the claw can carry.
struct HouseUpgradeObject {
    engine::Ref<engine::Object> graphic;  // may be none
    engine::Vec3 clawOffset{0};           // from the piece to the place where the claw grips it
    engine::Vec3 startingPos{0};          // where it belongs

    FIELDS(HouseUpgradeObject, engine::NoBase, graphic, clawOffset)
};

/// What the house gains when it grows by one stage.
struct HouseStageGraphics {
    std::vector<HouseUpgradeObject> graphics;
    std::vector<HouseUpgradeObject> graphicsToRemove;  // earlier pieces in whose stead these stand

    /// Remembers where everything stands.
    void Init();
    void SetObjectsActive(bool isActive) const;

    FIELDS(HouseStageGraphics, engine::NoBase, graphics, graphicsToRemove)
};

}  // namespace HubArea::House
