#pragma once

#include "game/HubArea/Things/InteractableWorldObject.h"

namespace HubArea {

/// Something in the world that costs crystals: a place before the house, or a toy in its gift box.
class ForSale : public InteractableWorldObject {
public:
    /// Whether the player can buy it right now.
    virtual bool IsAffordable() const = 0;
    /// It tells that crystals are missing, and that the claw has some; another way each time. False while it
    /// still tells it.
    virtual bool DreamOfClaw() = 0;
    /// "Here I am!", when he has just got what was still missing.
    virtual void Call() = 0;
    /// The window in which crystals were offered for it slips back into it.
    virtual void Swallow() = 0;

    FIELDS(ForSale, InteractableWorldObject)
};

}  // namespace HubArea
