#pragma once

#include "engine/objects/Object.h"
#include "game/HubArea/Toys/DebutSounds.h"

namespace HubArea::Toys {

/// For some seconds an empty toy does again what it showed when it was new, so that one sees and hears what
/// it is for. The toy drives it.
class ToyShow : public engine::Tracked {
public:
    /// Nothing while it is on: whoever taps on and on still sees how it ends.
    void Begin(engine::Object& toy, const Debut& debut);
    void End();

private:
    engine::Ref<engine::Object> performer;
    DebutSounds sounds;
    engine::Tween end;
};

}  // namespace HubArea::Toys
