#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Curve.h"
#include "engine/base/Ease.h"
#include "engine/base/Maths.h"
#include "engine/base/Ref.h"

namespace engine {

struct TweenState;

/// What a tween does after its first leg: begin again, or run back and forth.
enum class Loop { Restart, Yoyo };

/// A change that runs over time: a move, a fade, a bounce. Components offer the usual ones (TweenPosition,
/// TweenAlpha, ...); Value makes any other. It takes its start value when it begins, after its delay, and
/// first moves in the frame after the one that made it. It belongs to a target and ends with it. Each moment
/// below has one callback; the one set last counts. This is a light handle: it may be kept or thrown away,
/// and does nothing once the tween has ended.
class Tween {
public:
    Tween() = default;

    /// Hands out the way from one value to another, step by step.
    static Tween Value(Tracked* target, float from, float to, float duration, Callback<void(float)> set);

    /// Changes something that is read when the tween begins. Works for every type that Lerp knows.
    template <class T, class Get, class Set>
    static Tween To(Tracked* target, Get get, Set set, T to, float duration) {
        struct Way final : Motion {
            Way(Get get, Set set, T to) : get(std::move(get)), set(std::move(set)), to(std::move(to)) {}
            void Begin() override { from = get(); }
            void Apply(float share) override { set(Lerp(from, to, share)); }
            Get get;
            Set set;
            T from{};
            T to;
        };
        return Make(target, duration, std::make_unique<Way>(std::move(get), std::move(set), std::move(to)));
    }

    /// Runs the function once, after a time. Complete runs it at once.
    template <class Owner, class Function>
    static Tween Call(Owner* owner, float delay, Function function) {
        return Make(owner, 0, nullptr)
            .SetDelay(delay)
            .Notify(Moment::Call, Callback<void()>(owner, std::move(function)));
    }

    Tween& SetEase(Ease ease, float overshoot = DEFAULT_OVERSHOOT);
    /// How far it has come at each share of its time, as a designer drew it.
    Tween& SetEase(const Curve& curve);
    /// Once, before the first leg.
    Tween& SetDelay(float seconds);
    /// How many legs it runs in all, each as long as the duration; -1 for endless. Two legs of Yoyo run there
    /// and back once.
    Tween& SetLoops(int legs, Loop loop = Loop::Restart);
    /// Runs on whatever the speed of the game.
    Tween& SetRealTime();
    /// The tween ends with this object too, and by its KillTweens.
    Tween& SetTarget(Tracked* target);

    /// When the delay is over, before the first value.
    template <class Owner, class Function>
    Tween& OnStart(Owner* owner, Function function) {
        return Notify(Moment::Start, Callback<void()>(owner, std::move(function)));
    }
    /// After every value.
    template <class Owner, class Function>
    Tween& OnUpdate(Owner* owner, Function function) {
        return Notify(Moment::Update, Callback<void()>(owner, std::move(function)));
    }
    /// After the last value, not when it is killed.
    template <class Owner, class Function>
    Tween& OnComplete(Owner* owner, Function function) {
        return Notify(Moment::Complete, Callback<void()>(owner, std::move(function)));
    }
    /// When it has completed or was killed: last of all, and always.
    template <class Owner, class Function>
    Tween& OnEnd(Owner* owner, Function function) {
        return Notify(Moment::End, Callback<void()>(owner, std::move(function)));
    }

    bool IsRunning() const { return State() != nullptr; }
    /// Ends it where it is.
    void Kill();
    /// Jumps to the end.
    void Complete();

    /// The way that a tween takes its target: told when it begins and how far it has come, from 0 to 1 (a
    /// little beyond with some eases).
    struct Motion {
        virtual ~Motion() = default;
        virtual void Begin() {}
        virtual void Apply(float share) = 0;
    };
    static Tween Make(Tracked* target, float duration, std::unique_ptr<Motion> motion);

    enum class Moment { Start, Update, Call, Complete, End };

private:
    friend class TweenSequence;

    TweenState* State() const;
    Tween& Notify(Moment moment, Callback<void()> callback);

    TweenState* state = nullptr;
    unsigned generation = 0;
};

/// Tweens that run after and beside each other as one. A tween that was put in answers to the sequence alone:
/// KillTweens on its own target leaves it in place. The ease of a sequence bends its whole time; by default
/// it is linear.
class TweenSequence : public Tween {
public:
    /// An empty one. Fill it in the same frame.
    static TweenSequence Make(Tracked* target);

    /// After everything so far.
    TweenSequence& Append(Tween tween);
    /// Beside the one appended last.
    TweenSequence& Join(Tween tween);
    TweenSequence& AppendDelay(float seconds);

private:
    TweenSequence& Insert(Tween tween, float time);
};

}  // namespace engine
