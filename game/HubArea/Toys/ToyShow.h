#pragma once

#include "engine/objects/Object.h"
#include "game/HubArea/Toys/DebutSounds.h"

namespace HubArea::Toys {

/// What an empty toy does when it is tapped: first what it showed when it was new, so that one sees and hears
/// what it is for, and then its jokes, one for each tap. The toy drives it.
class ToyShow : public engine::Tracked {
public:
    /// Nothing in the first moments of an act: whoever taps on and on still sees the best of it.
    void Begin(engine::Object& toy, const ToyData& data);
    void End();

private:
    void Play(engine::Object& toy, const Debut& act);

    engine::Ref<engine::Object> performer;
    DebutSounds sounds;
    engine::Tween end;
    double nextAct = 0;  // when the next tap counts
    size_t turn = 0;     // 0 for the debut
};

}  // namespace HubArea::Toys
