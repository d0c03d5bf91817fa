/*
 * Passes the enter and exit events of a trigger area on to the characters' effects, with the
 * bounds of the water on entry.
 */
#include "game/HubArea/Effects/Water.h"

#include "engine/colliders/TriggerAreaEvent.h"
#include "game/HubArea/Chars/CharEffectsTrigger.h"

namespace HubArea {

void Water::OnCreated() {
    // The area must sit on the same object, as it is used without a check.
    auto& area = *Get<engine::TriggerAreaEvent>();
    area.TriggerEnter.Subscribe(this, &Water::OnWaterTriggerEntered);
    area.TriggerExit.Subscribe(this, &Water::OnWaterTriggerExited);
}

void Water::OnWaterTriggerEntered(engine::Collider& other) {
    if (auto* trigger = other.Get<CharEffectsTrigger>()) {
        trigger->TriggerWaterEnter(meshRenderer->WorldBounds());
    }
}

void Water::OnWaterTriggerExited(engine::Collider& other) {
    if (auto* trigger = other.Get<CharEffectsTrigger>()) {
        trigger->TriggerWaterExit();
    }
}

}  // namespace HubArea
