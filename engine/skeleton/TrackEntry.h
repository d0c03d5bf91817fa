#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/skeleton/Animation.h"

namespace engine {

/// One animation on its way through a track: waiting, playing, or gone. Keep it as long as you like; once it
/// has ended, changes of it do nothing.
class TrackEntry {
public:
    std::shared_ptr<const Animation> animation;  // none: an empty one, which leads back to rest
    bool isLooping = false;

    float timeScale = 1;    // 0 freezes it
    float alpha = 1;        // how much of the way from what lies below it goes; may be more than 1
    float trackTime = 0;    // seconds that it has played, all rounds together
    float mixDuration = 0;  // seconds that it takes to blend in
    float mixTime = 0;      // how far it has come with that
    float delay = 0;        // of a queued one: seconds after the start of the one before it

    /// When its turn has come.
    Event<void()> Started;
    /// At the end of every round, unless something else was set meanwhile.
    Event<void()> Completed;
    /// At the moments that the animation names.
    Event<void(const std::string& name)> Reached;
    /// When it was replaced or cleared, also before its turn. Comes always and last.
    Event<void()> Ended;

    /// Seconds of one round; an empty one is as long as its mix.
    float Length() const { return animation ? animation->Length() : mixDuration; }
    /// Where it stands within the animation.
    float AnimationTime() const;
    /// How often it has played through; at most once when it does not loop.
    int Rounds() const;
    /// Skips to any moment of a loop, so that those who begin together do not all do the same.
    void BeginAnywhere() { trackTime = Random::Between(0, Length()); }
    /// Whether it has played through. One that has ended counts as complete: nothing more will come of it.
    bool IsComplete() const { return hasEnded || Rounds() > 0; }

private:
    friend class AnimationState;

    /// How far it has blended in, from 0 to 1.
    float MixShare() const { return mixTime < mixDuration ? mixTime / mixDuration : 1; }

    /// When the present round is over, on the track's clock, and how many seconds that is from now.
    float RoundEnd() const { return Length() * static_cast<float>(isLooping ? Rounds() + 1 : 1); }
    float SecondsLeft() const { return (RoundEnd() - trackTime) / std::max(0.001f, timeScale); }
    /// Whether an earlier frame has shown it.
    bool WasSeen() const { return Time::Frame() > firstFrame; }

    int firstFrame = 0;
    bool hasEnded = false;
};

using TrackEntryPtr = std::shared_ptr<TrackEntry>;

}  // namespace engine
