#pragma once

#include "engine/colliders/RoundCollider.h"
#include "game/HubArea/Things/TouchableObjectBase.h"

namespace HubArea {

/// A character that fingers can hold: a pet, or one that is still in its capsule.
class InteractableCharBase : public TouchableObjectBase {
public:
    /// Whoever owns the character tells it of touches.
    bool CallOnTouchEventsManually() const override { return true; }
    float GetColliderRadius() const override { return GetColliderOfType<engine::RoundCollider>()->radius; }

    /// It steps into water, which reaches so far, and out again.
    virtual void OnWaterEntered(const engine::Bounds& waterBounds) = 0;
    virtual void OnWaterExited() = 0;

    FIELDS(InteractableCharBase, TouchableObjectBase)
};

}  // namespace HubArea
