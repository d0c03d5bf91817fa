/*
 * Passes touches on to the object's own handlers, unless its owner calls those itself, and reads
 * or changes the radius of a round collider.
 */
#include "game/HubArea/Things/TouchableObjectBase.h"

#include "engine/base/Log.h"
#include "engine/colliders/RoundCollider.h"

namespace HubArea {

void TouchableObjectBase::HandleTouchStart() {
    if (!CallOnTouchEventsManually()) {
        OnTouchStart();
    }
}

void TouchableObjectBase::HandleTouchEnd() {
    if (!CallOnTouchEventsManually()) {
        OnTouchEnd();
    }
}

engine::RoundCollider* TouchableObjectBase::FindRoundCollider() const {
    // The cast also gives null when there is no collider. Either case is logged, and the callers
    // then change nothing.
    auto* found = dynamic_cast<engine::RoundCollider*>(touchableCollider.Get());
    if (!found) {
        engine::LogError(
            "Unsupported collider type for radius scaling, change collider type or override this method ({})",
            Owner().Path());
    }
    return found;
}

void TouchableObjectBase::SetColliderRadius(float radius) {
    if (engine::RoundCollider* round = FindRoundCollider()) {
        round->radius = radius;
    }
}

void TouchableObjectBase::SetInitialColliderRadius() {
    if (const engine::RoundCollider* round = FindRoundCollider()) {
        // Call this before the first change of the radius, or the changed one is remembered.
        // Without a round collider the old value stays, 0 at first.
        initialColliderRadius = round->radius;
    }
}

}  // namespace HubArea
