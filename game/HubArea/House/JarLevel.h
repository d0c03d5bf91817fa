#pragma once

#include "engine/skeleton/SkeletonPlayer.h"
#include "engine/tweens/Tween.h"

namespace HubArea::House {

/// How many crystals are seen in a jar: its movement "Fill", or another such measure, stands still at the
/// moment that shows so many. Shares are of a full jar.
class JarLevel : public engine::Tracked {
public:
    void Begin(engine::SkeletonPlayer& jar, float share, const char* measure = "Fill", int track = 1) {
        level = jar.Play(measure, false, track);
        level->timeScale = 0;
        level->trackTime = TimeOf(share);
    }
    bool HasBegun() const { return level != nullptr; }
    engine::Tween MoveTo(float share, float time) {
        move.Kill();
        move = engine::Tween::To(
            this, [this] { return level->trackTime; }, [this](float now) { level->trackTime = now; },
            TimeOf(share), time);
        return move;
    }

private:
    float TimeOf(float share) const { return engine::Clamp01(share) * level->Length(); }

    engine::TrackEntryPtr level;
    engine::Tween move;
};

}  // namespace HubArea::House
