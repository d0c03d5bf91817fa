#pragma once

#include "game/HubArea/Things/InteractableWorldObject.h"

namespace HubArea {

/// Something in the world that costs crystals: a place before the house, or a toy in its gift box.
class ForSale : public InteractableWorldObject {
public:
    /// It tells that crystals are missing, and that the claw has some; another way each time. False while it
    /// still tells it.
    virtual bool DreamOfClaw() = 0;

    FIELDS(ForSale, InteractableWorldObject)
};

}  // namespace HubArea
