/*
 * Makes tweens and sequences and changes their settings through light handles. The state itself
 * belongs to the TweenRunner; a handle keeps a pointer and a generation, and the setters go
 * through State(), which gives null once the tween has ended, so late calls do nothing. A sequence
 * is a tween without a motion whose duration grows with the parts put in.
 */
#include "engine/tweens/Tween.h"

#include "engine/base/Log.h"
#include "engine/tweens/TweenRunner.h"

namespace engine {

Tween Tween::Make(Tracked* target, float duration, std::unique_ptr<Motion> motion) {
    Tween tween;
    tween.state = &TweenRunner::Instance().Add();
    tween.generation = tween.state->generation;
    tween.state->duration = std::max(0.0f, duration);
    tween.state->motion = std::move(motion);
    tween.SetTarget(target);
    // The first target's life is kept apart, so a later SetTarget adds a second one to end with
    // instead of replacing it.
    tween.state->ownerLife = tween.state->targetLife;
    return tween;
}

Tween Tween::Value(Tracked* target, float from, float to, float duration, Callback<void(float)> set) {
    return To(
        target, [from] { return from; }, std::move(set), to, duration);
}

TweenState* Tween::State() const {
    // States are used again for later tweens; the generation shows an old handle that its state
    // now serves another.
    return state && state->generation == generation && !state->isOver ? state : nullptr;
}

Tween& Tween::SetEase(Ease ease, float overshoot) {
    if (TweenState* tween = State()) {
        tween->ease = ease;
        tween->overshoot = overshoot;
        // A curve with keys would go before the ease.
        tween->curve = Curve();
    }
    return *this;
}

Tween& Tween::SetEase(const Curve& curve) {
    if (TweenState* tween = State()) {
        tween->ease = Ease::Linear;
        tween->curve = curve;
    }
    return *this;
}

Tween& Tween::SetDelay(float seconds) {
    if (TweenState* tween = State()) {
        tween->delay = std::max(0.0f, seconds);
    }
    return *this;
}

Tween& Tween::SetLoops(int legs, Loop loop) {
    if (TweenState* tween = State()) {
        tween->legs = legs;
        tween->loop = loop;
    }
    return *this;
}

Tween& Tween::SetRealTime() {
    if (TweenState* tween = State()) {
        tween->isRealTime = true;
    }
    return *this;
}

Tween& Tween::SetTarget(Tracked* target) {
    if (TweenState* tween = State()) {
        tween->target = target;
        tween->targetLife = (target ? target : FOREVER)->GetLife();
    }
    return *this;
}

Tween& Tween::Notify(Moment moment, Callback<void()> callback) {
    if (TweenState* tween = State()) {
        tween->callbacks[static_cast<size_t>(moment)] = std::move(callback);
    }
    return *this;
}

void Tween::Kill() {
    if (TweenState* tween = State()) {
        TweenRunner::Instance().End(*tween);
    }
}

void Tween::Complete() {
    if (TweenState* tween = State(); tween && !tween->isComplete) {
        // An endless tween has no end to jump to, so it goes to the end of one leg.
        tween->legs = std::max(1, tween->legs);
        tween->GoTo(tween->TotalTime());
        Kill();
    }
}

TweenSequence TweenSequence::Make(Tracked* target) {
    TweenSequence sequence;
    static_cast<Tween&>(sequence) = Tween::Make(target, 0, nullptr).SetEase(Ease::Linear);
    return sequence;
}

TweenSequence& TweenSequence::Append(Tween tween) {
    if (TweenState* self = State()) {
        self->lastStart = self->duration;
        Insert(tween, self->duration);
    }
    return *this;
}

TweenSequence& TweenSequence::Join(Tween tween) {
    return State() ? Insert(tween, State()->lastStart) : *this;
}

TweenSequence& TweenSequence::AppendDelay(float seconds) {
    if (TweenState* self = State()) {
        // lastStart stays as it is, so a Join after the delay still runs beside the tween appended
        // last.
        self->duration += seconds;
    }
    return *this;
}

TweenSequence& TweenSequence::Insert(Tween tween, float time) {
    TweenState* self = State();
    if (TweenState* part = tween.state; self && tween.IsRunning()) {
        if (part->legs < 0) {
            LogWarning("An endless tween was put into a sequence; it runs once there");
            part->legs = 1;
        }
        // From here the sequence drives and frees the part. Its total time is read once, so delay
        // and loops must be set before it is put in. Parts of 1 and 2 seconds with a delay of 0.5
        // between them start at 0 and 1.5 and make 3.5.
        part->isNested = true;
        self->parts.push_back({part, time});
        self->duration = std::max(self->duration, time + part->TotalTime());
    }
    return *this;
}

}  // namespace engine
