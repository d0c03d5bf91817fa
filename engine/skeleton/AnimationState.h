#pragma once

#include <unordered_map>
#include <vector>

#include "engine/skeleton/Skeleton.h"
#include "engine/skeleton/TrackEntry.h"

namespace engine {

/// The animations that a skeleton plays. Each track plays one at a time and blends into the next; higher
/// tracks lie over lower ones. What no animation moves any more goes back to rest when the last one was
/// replaced, and stays as it is when its track was cleared. An animation with several forms is played in each
/// of them in turn.
class AnimationState {
public:
    /// Plays an animation in place of everything on the track.
    TrackEntryPtr Set(int track, std::shared_ptr<const Animation> animation, bool isLooping);

    /// Plays an animation after those on the track. With a delay above 0 it begins so many seconds after the
    /// start of the one before it. Otherwise it begins when that one (of a looping one, the present round) is
    /// over, less the time that it takes to blend in, and earlier still by a negative delay. On an empty
    /// track it waits for a delay above 0, and else begins at once. What blends at its end still completes.
    TrackEntryPtr Queue(int track, std::shared_ptr<const Animation> animation, bool isLooping,
                        float delay = 0);

    /// Leads the track back to rest, now or after what it plays.
    TrackEntryPtr SetEmpty(int track, float mixDuration);
    TrackEntryPtr QueueEmpty(int track, float mixDuration, float delay = 0);
    /// The same for all tracks that play something.
    void SetAllEmpty(float mixDuration);

    /// Ends everything on the track and leaves the pose as it is.
    void Clear(int track);
    void ClearAll();

    /// What the track plays; none when it is empty.
    TrackEntryPtr Current(int track) const;

    /// Moves all animations on. What happens on the way is told by the next RaiseEvents.
    void Advance(float seconds);
    /// Tells what has happened. Handlers may do anything.
    void RaiseEvents();
    /// Writes the animations into the pose.
    void Apply(Skeleton& skeleton);

private:
    struct Track {
        std::vector<TrackEntryPtr> leaving;    // seen until the current one has blended in; the oldest first
        std::vector<TrackEntryPtr> finishing;  // play on to the end of their round while the next blends in
        TrackEntryPtr current;
        std::vector<TrackEntryPtr> queue;
        float emptyTime = 0;  // seconds since there was a current one
    };

    enum class Moment { Started, Reached, Completed, Ended };
    struct Notice {
        TrackEntryPtr entry;
        Moment moment{};
        size_t event = 0;  // in the animation's list
    };

    TrackEntryPtr MakeEntry(std::shared_ptr<const Animation> animation, bool isLooping);
    Track& TrackAt(int number);
    void Begin(Track& track, TrackEntryPtr entry);
    void End(const TrackEntryPtr& entry);
    /// Ends what waits and what still finishes. The current one tells nothing more but its end.
    void CutOff(Track& track);
    void Silence(const TrackEntryPtr& entry);

    void AdvanceTrack(Track& track, float seconds);
    /// Goes on to the first of the queue when its time has come.
    bool BeginNext(Track& track, float seconds);
    void AdvanceEntry(const TrackEntryPtr& entry, float seconds);
    void ApplyTrack(Track& track, std::vector<float>& pose);

    std::vector<Track> tracks;
    std::vector<Notice> notices;
    std::unordered_map<const Animation*, size_t> turns;  // how often those with several forms were played
    std::vector<float> below;                            // the pose under the track that is being applied
    std::vector<float> own;                              // that of the animation that is being applied
};

}  // namespace engine
