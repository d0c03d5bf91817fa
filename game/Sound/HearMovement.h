#pragma once

#include "engine/skeleton/TrackEntry.h"
#include "game/Sound/Sounds.h"

namespace Sound {

/// As long as the listener lives, each moment of the movement that names a sound of this family is heard.
template <class Id, class Listener>
void HearMovement(const engine::TrackEntryPtr& movement, Listener* listener, Pack<Id> pack) {
    movement->Reached.Subscribe(listener, [pack = std::move(pack)](const std::string& moment) {
        if (const auto sound = engine::EnumFromName<Id>(moment)) {
            PlaySound(*sound, pack);
        }
    });
}

}  // namespace Sound
