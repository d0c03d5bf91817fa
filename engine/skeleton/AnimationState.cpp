/*
 * Plays animations on numbered tracks, the higher ones laid over the lower. Set and Queue make
 * entries, Advance moves their time on and begins queued ones, and Apply writes the pose. What
 * happens to an entry is first noted in one list and reaches handlers only in RaiseEvents, so they
 * can't change a track while it is being advanced. A replaced entry that was seen stays in leaving
 * to be blended out, until Apply finds it hidden by newer ones.
 */
#include "engine/skeleton/AnimationState.h"

#include "engine/base/RecyclingAllocator.h"

namespace engine {

TrackEntryPtr AnimationState::Set(int number, std::shared_ptr<const Animation> animation, bool isLooping) {
    Track& track = TrackAt(number);
    TrackEntryPtr entry = MakeEntry(std::move(animation), isLooping);
    // On the lowest track nothing lies below the first animation; it begins as it is.
    const bool isBlending =
        number > 0 || !track.leaving.empty() || (track.current && track.current->WasSeen());
    // Must be settled before Begin, which moves the current entry to leaving.
    entry->mixDuration = isBlending && entry->animation ? entry->animation->Mix() : 0;
    CutOff(track);
    Begin(track, entry);
    return entry;
}

TrackEntryPtr AnimationState::Queue(int number, std::shared_ptr<const Animation> animation, bool isLooping,
                                    float delay) {
    Track& track = TrackAt(number);
    TrackEntryPtr entry = MakeEntry(std::move(animation), isLooping);
    const TrackEntryPtr before = track.queue.empty() ? track.current : track.queue.back();
    if (before && entry->animation && before->Length() > 0) {
        entry->mixDuration = entry->animation->Mix();
    }
    entry->delay = delay;
    if (before && delay <= 0) {
        const float blend = std::min(entry->mixDuration, before->Length() / 2);
        // Begins early enough for the blend to be over when the round ends. With a round end of 2,
        // a length of 2 and a mix of 0.4 it begins at 1.6, and with a delay of -0.5 at 1.1. The
        // blend takes up half of the length before it at most.
        entry->delay = std::max(0.0f, before->RoundEnd() - blend + delay);
    }
    if (before || delay > 0) {
        if (!before) {
            track.emptyTime = 0;  // the delay counts from now
        }
        track.queue.push_back(entry);
    } else {
        Begin(track, entry);
    }
    return entry;
}

// An entry without an animation moves nothing but still takes its share of the way, so the
// animation before it fades out.
TrackEntryPtr AnimationState::SetEmpty(int track, float mixDuration) {
    TrackEntryPtr entry = Set(track, nullptr, false);
    // Set gives an entry without an animation a mixDuration of 0, so it is put in afterwards.
    entry->mixDuration = mixDuration;
    return entry;
}

TrackEntryPtr AnimationState::QueueEmpty(int track, float mixDuration, float delay) {
    // Queue knows of no blend for an empty entry, so it is taken off here: a mixDuration of 0.5
    // turns a delay of 0 into -0.5.
    TrackEntryPtr entry = Queue(track, nullptr, false, delay <= 0 ? delay - mixDuration : delay);
    entry->mixDuration = mixDuration;
    return entry;
}

void AnimationState::SetAllEmpty(float mixDuration) {
    for (size_t i = 0; i < tracks.size(); ++i) {
        SetEmpty(static_cast<int>(i), mixDuration);
    }
}

// Stops at once, without a blend. The skeleton keeps the pose it has, since Apply resets only what
// the remaining entries move.
void AnimationState::Clear(int number) {
    Track& track = TrackAt(number);
    CutOff(track);
    if (track.current) {
        End(track.current);
    }
    // Those in leaving need no End here: they got it when they were replaced, or just now as part
    // of finishing.
    track = Track();
}

void AnimationState::ClearAll() {
    for (size_t i = 0; i < tracks.size(); ++i) {
        Clear(static_cast<int>(i));
    }
}

TrackEntryPtr AnimationState::Current(int track) const {
    const auto number = static_cast<size_t>(track);
    // A negative number becomes a huge one and finds nothing, whereas TrackAt takes it for 0.
    return number < tracks.size() ? tracks[number].current : nullptr;
}

TrackEntryPtr AnimationState::MakeEntry(std::shared_ptr<const Animation> animation, bool isLooping) {
    auto entry = std::allocate_shared<TrackEntry>(RecyclingAllocator<TrackEntry>());
    entry->animation = std::move(animation);
    entry->isLooping = isLooping;
    if (entry->animation && !entry->animation->OtherForms().empty()) {
        const Animation::Forms& others = entry->animation->OtherForms();
        // With two other forms the turns go 0, 1, 2, 0: the animation itself, others[0],
        // others[1], and again itself.
        if (const size_t turn =
                entry->animation->NextTurn(turns[entry->animation.get()]) % (others.size() + 1);
            turn > 0) {
            entry->animation = others[turn - 1];
        }
    }
    return entry;
}

AnimationState::Track& AnimationState::TrackAt(int number) {
    const auto index = static_cast<size_t>(std::max(0, number));
    if (index >= tracks.size()) {
        // This may move all tracks, so a reference from an earlier call no longer holds.
        tracks.resize(index + 1);
    }
    return tracks[index];
}

void AnimationState::Begin(Track& track, TrackEntryPtr entry) {
    if (track.current) {
        End(track.current);
        // What was never seen has nothing to blend out.
        if (track.current->WasSeen()) {
            track.leaving.push_back(std::move(track.current));
        }
    }
    track.current = std::move(entry);
    track.current->firstFrame = Time::Frame();
    track.emptyTime = 0;
    notices.push_back({track.current, Moment::Started});
}

void AnimationState::End(const TrackEntryPtr& entry) {
    entry->hasEnded = true;
    notices.push_back({entry, Moment::Ended});
}

// Drops all that is still to come on a track. Queued entries get their Ended too, though they
// never started. The current one is only silenced; ending it is left to the caller.
void AnimationState::CutOff(Track& track) {
    for (const TrackEntryPtr& entry : track.finishing) {
        Silence(entry);
        End(entry);
    }
    for (const TrackEntryPtr& entry : track.queue) {
        End(entry);
    }
    track.finishing.clear();
    track.queue.clear();
    Silence(track.current);
}

void AnimationState::Silence(const TrackEntryPtr& entry) {
    for (Notice& notice : notices) {
        if (notice.entry == entry && notice.moment != Moment::Ended) {
            // Emptied rather than erased, because RaiseEvents may be walking through the list by
            // index when a handler gets here. Ended is kept, so that the end is still told.
            notice.entry = nullptr;
        }
    }
}

void AnimationState::Advance(float seconds) {
    for (Track& track : tracks) {
        AdvanceTrack(track, seconds);
    }
}

void AnimationState::AdvanceTrack(Track& track, float seconds) {
    for (const TrackEntryPtr& entry : track.leaving) {
        // One that hasn't ended is in finishing as well and is moved on there; otherwise its time
        // would pass twice.
        if (entry->hasEnded) {
            entry->trackTime += seconds * entry->timeScale;
            entry->mixTime += seconds;
        }
    }
    for (const TrackEntryPtr& entry : track.finishing) {
        const int rounds = entry->Rounds();
        // No further than the end of its round, so that a looping one tells nothing of the next.
        AdvanceEntry(entry, std::min(seconds, entry->SecondsLeft()));
        if (entry->Rounds() > rounds) {
            End(entry);
        }
    }
    std::erase_if(track.finishing, [](const TrackEntryPtr& entry) { return entry->hasEnded; });
    if (track.current) {
        // The frame that sets an animation shows its beginning.
        AdvanceEntry(track.current, track.current->WasSeen() ? seconds : 0);
    } else {
        track.emptyTime += seconds;
    }
    // Several short entries may have their turn within one long frame.
    while (!track.queue.empty() && BeginNext(track, seconds)) {
    }
    // An empty entry has done its work when its blend is over and nothing is left to fade. Then
    // the track is free again.
    if (track.current && !track.current->animation && track.current->IsComplete() && track.leaving.empty()) {
        End(track.current);
        track.current = nullptr;
    }
}

bool AnimationState::BeginNext(Track& track, float seconds) {
    constexpr float TOLERANCE = 0.0001f;
    const TrackEntryPtr next = track.queue.front();
    // Delays count in the current entry's own time, with its timeScale, or in plain seconds on an
    // empty track.
    const float waited = track.current ? track.current->trackTime : track.emptyTime;
    const float late = waited - std::max(0.0f, next->delay);
    if (late < -TOLERANCE) {
        return false;
    }
    const float speed = track.current ? track.current->timeScale : 1;
    // The current entry will reach the end of its round during the blend. So it goes on in
    // finishing and still tells its events and its completion, and ends only then.
    if (track.current && track.current->SecondsLeft() > TOLERANCE &&
        track.current->SecondsLeft() < next->mixDuration + TOLERANCE) {
        track.finishing.push_back(track.current);
        // Moved away, so that Begin finds no current entry and doesn't end this one too early.
        track.leaving.push_back(std::move(track.current));
    }
    track.queue.erase(track.queue.begin());
    Begin(track, next);
    // Makes up for the time since it was due, turned back into seconds. With a delay of 1.5, a
    // trackTime of 1.6 and a speed of 2 that is 0.05, and never more than this frame.
    AdvanceEntry(next, speed > 0 ? std::clamp(late / speed, 0.0f, seconds) : 0);
    return true;
}

void AnimationState::AdvanceEntry(const TrackEntryPtr& entry, float seconds) {
    const float length = entry->Length();
    const int firstRound = entry->Rounds();
    const float from = entry->trackTime;
    entry->trackTime += seconds * entry->timeScale;
    entry->mixTime += seconds;
    const int lastRound = entry->Rounds();
    // Goes through every round that was touched. From 0.9 to 2.1 with a length of 1, a looping
    // entry tells the events from 0.9 on and a completion, then all events and another completion,
    // then the events before 0.1. One that doesn't loop has only round 0.
    for (int round = firstRound; round <= lastRound && (round == 0 || entry->isLooping); ++round) {
        const float start = static_cast<float>(round) * length;
        const float now = entry->trackTime - start;
        for (size_t i = 0; entry->animation && i < entry->animation->Events().size(); ++i) {
            const float time = entry->animation->Events()[i].time;
            // The start counts and the end doesn't, so an event right at the present time waits
            // for the next call and isn't told twice. In a finished round, all up to its end are
            // due.
            if (time >= from - start && (time < now || round < lastRound)) {
                notices.push_back({entry, Moment::Reached, i});
            }
        }
        if (round < lastRound) {
            notices.push_back({entry, Moment::Completed});
        }
    }
}

void AnimationState::RaiseEvents() {
    // What handlers cause from here on waits for the next call, so they can't keep this loop going
    // forever.
    const size_t count = notices.size();
    for (size_t i = 0; i < count; ++i) {
        const Notice notice = notices[i];  // a copy, since handlers may cause further ones
        if (!notice.entry) {
            continue;
        }
        switch (notice.moment) {
            case Moment::Started:
                notice.entry->Started.Raise();
                break;
            case Moment::Reached:
                notice.entry->Reached.Raise(notice.entry->animation->Events()[notice.event].name);
                break;
            case Moment::Completed:
                notice.entry->Completed.Raise();
                break;
            case Moment::Ended:
                notice.entry->Ended.Raise();
                // Handlers may hold the entry itself.
                notice.entry->Started.Clear();
                notice.entry->Reached.Clear();
                notice.entry->Completed.Clear();
                notice.entry->Ended.Clear();
        }
    }
    notices.erase(notices.begin(), notices.begin() + static_cast<std::ptrdiff_t>(count));
}

void AnimationState::Apply(Skeleton& skeleton) {
    // A share of an animation is a share of the way from rest, not from where the last frame has led.
    const auto reset = [&](const TrackEntryPtr& entry) {
        if (entry && entry->animation) {
            entry->animation->Reset(skeleton);
        }
    };
    // All tracks are reset before one is applied; otherwise a higher track would wipe out what a
    // lower one has just set.
    for (const Track& track : tracks) {
        std::ranges::for_each(track.leaving, reset);
        reset(track.current);
    }
    for (Track& track : tracks) {
        if (track.current) {
            ApplyTrack(track, skeleton.pose);
        }
    }
}

void AnimationState::ApplyTrack(Track& track, std::vector<float>& pose) {
    const bool isBlending = !track.leaving.empty();
    if (isBlending) {
        // All entries of this track measure their way from the same pose, the one the lower tracks
        // have left.
        below = pose;
    }
    float left = 1;  // of the way, for those that were replaced
    const auto apply = [&](const TrackEntry& entry) {
        const float share = entry.MixShare();
        if (entry.animation) {
            entry.animation->FindPose(entry.AnimationTime(), own);
            entry.animation->Blend(own, entry.alpha * share * left, isBlending, isBlending ? below : pose,
                                   pose);
        }
        // From the newest to the oldest, each takes its share of what is left. If the current one
        // has 0.3, the one before it gets 0.7 when its own share is 1, and nothing is left for
        // older ones. The alpha doesn't count here: a faint entry still replaces those before it.
        left *= 1 - share;
    };
    apply(*track.current);
    if (track.current->animation && track.current->alpha > 0) {
        // Choices can't be mixed, so they come from the current entry alone and change at once.
        track.current->animation->Choose(own, pose);
    }
    constexpr float UNSEEN = 0.001f;
    auto oldest = track.leaving.end();
    while (left >= UNSEEN && oldest != track.leaving.begin()) {
        apply(**--oldest);
    }
    // Those not reached are hidden by newer ones for good. If one is still in finishing, it goes
    // on telling its events from there.
    track.leaving.erase(track.leaving.begin(), oldest);
}

}  // namespace engine
