#pragma once

#include <vector>

#include "engine/base/Maths.h"
#include "engine/base/Ref.h"
#include "game/Enums/ClawType.h"

namespace ClawMinigame {

class ItemBase;

/// What the machine may ask of the claw in play.
class IClawProperties {
public:
    virtual ~IClawProperties() = default;

    virtual Enums::ClawType Type() const = 0;
    virtual int RemainingTurns() const = 0;
    /// How long after the beginning of a grab the things around the claw wake up, in seconds.
    virtual float PhysicsModeUpdateDelay() const = 0;
    /// From the beginning of a grab until the claw is free for the next one.
    virtual bool IsCollectingItems() const = 0;
    /// While it reaches for items. One that is only kept busy does not.
    virtual bool IsGrabbing() const = 0;
    /// While it shows up or hides.
    virtual bool IsTransitioning() const = 0;
    virtual engine::Vec3 Position() const = 0;

    struct Pivot {
        engine::Vec3 position;
        engine::Vec3 down;
    };
    /// The claw's head, and which way it points.
    virtual Pivot PivotPoint() const = 0;

    /// What it holds now.
    virtual const std::vector<engine::Ref<ItemBase>>& CollectedItems() const = 0;
    /// Whether the item passes through the claw.
    virtual bool IsCollisionIgnored(const ItemBase& item) const = 0;
    /// Whether a grab wakes what lies there.
    virtual bool IsInsidePhysicsBounds(engine::Vec3 position) const = 0;
};

}  // namespace ClawMinigame
