/*
 * Moves the running tweens on once a frame and keeps their states for reuse. Update adds the
 * frame's time and calls GoTo, which works out leg and share and passes them through Apply to the
 * motion or, in a sequence, to the parts. Callbacks may kill or make tweens meanwhile, so isOver
 * is asked again after them, and End only marks a state; Update takes it off the list and frees it
 * after its loop.
 */
#include "engine/tweens/TweenRunner.h"

#include "engine/base/Guard.h"
#include "engine/base/Time.h"

namespace engine {

float TweenState::TotalTime() const {
    constexpr float FOR_EVER = 1e9f;
    return legs < 0 ? FOR_EVER : delay + duration * static_cast<float>(legs);
}

void TweenState::Tell(Tween::Moment moment) {
    if (const Callback<void()>& callback = callbacks[static_cast<size_t>(moment)]) {
        Guard([&] { callback(); }, callback);
    }
}

void TweenState::GoTo(double newTime) {
    if (newTime < delay || isComplete || isOver || IsOrphaned()) {
        return;
    }
    if (!hasBegun) {
        Begin();
    }
    constexpr double TOLERANCE = 0.00001;
    // With a delay of 1, a duration of 2 and 3 legs, time 6 gives 2.5 legs run: leg 2 at share
    // 0.5. At time 7 it stays in leg 2 with share 1, because leg 3 would start again at 0.
    const double legsRun = duration > 0 ? (newTime - delay) / duration : legs;
    const bool isAtEnd = legs >= 0 && legsRun >= legs - TOLERANCE;
    const std::int64_t newLeg = isAtEnd ? std::max(0, legs - 1) : static_cast<std::int64_t>(legsRun);
    constexpr std::int64_t MOST_ROUNDS = 20;  // nobody wants to hear of all of them after a long pause
    leg = std::max(leg, newLeg - MOST_ROUNDS);
    while (!parts.empty() && leg < newLeg && !isOver) {
        FinishLeg();
    }
    leg = newLeg;
    if (isOver) {
        return;
    }
    // Set before the values go out, so that a callback that calls Complete does not run the end a
    // second time.
    isComplete = isAtEnd;
    const float share = isAtEnd ? 1 : static_cast<float>(legsRun - static_cast<double>(leg));
    Apply(IsBackwards(leg) ? 1 - share : share);
    if (!isOver) {
        Tell(Tween::Moment::Update);
    }
    if (isAtEnd && !isOver) {
        Complete();
    }
}

void TweenState::Begin() {
    hasBegun = true;
    // Told before the motion reads its start value, so the callback can still change where the
    // tween begins.
    Tell(Tween::Moment::Start);
    if (motion && !isOver) {
        Guard([&] { motion->Begin(); });
    }
}

void TweenState::Complete() {
    isComplete = true;
    Tell(Tween::Moment::Call);
    if (!isOver) {
        Tell(Tween::Moment::Complete);
    }
}

// No frame falls exactly on the end of a leg; what stands there must not be passed over.
void TweenState::FinishLeg() {
    // Worked out first, because Rewind sets leg back to 0. A backwards leg goes on from where this
    // one ended and needs no rewind.
    const std::int64_t next = leg + 1;
    Apply(IsBackwards(leg) ? 0 : 1);
    if (!IsBackwards(next)) {
        Rewind();
    }
    leg = next;
}

float TweenState::Eased(float share) const {
    return curve.Keys().empty() ? Evaluate(ease, share, overshoot) : curve.At(share);
}

void TweenState::Apply(float share) {
    const float eased = Eased(share);
    if (motion) {
        Guard([&] { motion->Apply(eased); });
    }
    if (!parts.empty()) {
        MoveParts(static_cast<double>(eased) * duration);
    }
}

void TweenState::MoveParts(double newTime) {
    // When time goes back, parts not yet reached return to their start and finished ones are
    // opened again. This runs from last to first, so that of two parts on one value the earlier
    // has the last word. With parts from 0 to 1 and 1 to 3, time 0.5 rewinds the second and
    // reopens the first.
    for (size_t i = parts.size(); newTime < partsTime && i-- > 0;) {
        const Part& part = parts[i];
        if (part.start > newTime) {
            part.tween->Rewind();
        } else if (part.start + part.tween->TotalTime() > newTime) {
            part.tween->isComplete = false;
        }
    }
    partsTime = newTime;
    for (size_t i = 0; i < parts.size() && !isOver; ++i) {
        if (newTime >= parts[i].start) {
            parts[i].tween->GoTo(newTime - parts[i].start);
        }
    }
}

void TweenState::Rewind() {
    for (size_t i = parts.size(); i-- > 0;) {
        parts[i].tween->Rewind();
    }
    partsTime = 0;
    leg = 0;
    isComplete = false;
    // A part that has not begun has read no start value to go back to. hasBegun stays set, so the
    // next round starts from the same values.
    if (motion && hasBegun && !isOver && !IsOrphaned()) {
        Guard([&] { motion->Apply(Eased(0)); });
    }
}

TweenRunner& TweenRunner::Instance() {
    static auto* runner = new TweenRunner;
    return *runner;
}

void TweenRunner::Update() {
    const float delta = Time::Delta();
    const float realDelta = Time::UnscaledDelta();
    const int frame = Time::Frame();
    // The count is taken once and items are read by index, because callbacks may add tweens to the
    // list meanwhile.
    for (size_t i = 0, count = running.size(); i < count; ++i) {
        TweenState& tween = *running[i];
        if (tween.isOver || tween.isNested || frame < tween.firstFrame) {
            continue;
        }
        if (tween.IsOrphaned()) {
            End(tween);
            continue;
        }
        tween.time += tween.isRealTime ? realDelta : delta;
        tween.GoTo(tween.time);
        if (tween.isComplete) {
            End(tween);
        }
    }
    std::erase_if(running, [&](TweenState* tween) {
        if (tween->isOver && !tween->isNested) {  // a sequence frees its parts itself
            Free(*tween);
        }
        return tween->isOver || tween->isNested;
    });
}

void TweenRunner::Kill(const Tracked* target) {
    for (size_t i = 0, count = running.size(); i < count; ++i) {
        if (running[i]->target == target && !running[i]->isNested) {
            End(*running[i]);
        }
    }
}

void TweenRunner::KillAll() {
    for (size_t i = 0, count = running.size(); i < count; ++i) {
        if (!running[i]->isNested) {
            End(*running[i]);
        }
    }
}

bool TweenRunner::IsTweening(const Tracked* target) const {
    return std::ranges::any_of(running, [&](const TweenState* tween) {
        return tween->target == target && !tween->isNested && !tween->isOver && !tween->IsOrphaned();
    });
}

TweenState& TweenRunner::Add() {
    if (unused.empty()) {
        unused.push_back(&states.emplace_back());
    }
    TweenState& tween = *unused.back();
    unused.pop_back();
    // The generation outlives the reset, so handles to the former tween no longer match.
    const unsigned generation = tween.generation + 1;
    tween = TweenState();
    tween.generation = generation;
    tween.firstFrame = Time::Frame() + 1;
    running.push_back(&tween);
    return tween;
}

void TweenRunner::End(TweenState& tween) {
    if (!tween.isOver) {
        // Marked first, so that a Kill from the End callback does nothing.
        tween.isOver = true;
        tween.Tell(Tween::Moment::End);
        for (const TweenState::Part& part : tween.parts) {
            End(*part.tween);
        }
    }
}

void TweenRunner::Free(TweenState& tween) {
    for (const TweenState::Part& part : tween.parts) {
        Free(*part.tween);
    }
    tween.parts.clear();
    // Lets go of what the motion and the callbacks hold now, not only when the state is used
    // again.
    tween.motion.reset();
    tween.callbacks = {};
    unused.push_back(&tween);
}

}  // namespace engine
