#pragma once

#include "engine/skeleton/SkeletonPlayer.h"
#include "engine/tweens/Tween.h"

namespace HubArea::House {

/// How many crystals are seen in a jar: its movement "Fill" stands still at the moment that shows so many.
/// Shares are of a full jar.
class JarLevel : public engine::Tracked {
public:
    void Begin(engine::SkeletonPlayer& jar, float share) {
        constexpr int TRACK = 1;
        level = jar.Play("Fill", false, TRACK);
        level->timeScale = 0;
        level->trackTime = TimeOf(share);
    }
    bool HasBegun() const { return level != nullptr; }
    engine::Tween MoveTo(float share, float time) {
        return engine::Tween::To(
            this, [this] { return level->trackTime; }, [this](float now) { level->trackTime = now; },
            TimeOf(share), time);
    }

private:
    float TimeOf(float share) const { return engine::Clamp01(share) * level->Length(); }

    engine::TrackEntryPtr level;
};

}  // namespace HubArea::House
