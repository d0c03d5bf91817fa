#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <memory>
#include <vector>

#include "engine/tweens/Tween.h"

namespace engine {

/// What stands behind a Tween handle. States are reused; the generation tells a handle whether its own tween
/// is still meant.
struct TweenState {
    struct Part {
        TweenState* tween;
        float start;
    };

    unsigned generation = 0;
    bool isOver = false;
    bool isNested = false;
    const Tracked* target = nullptr;
    Life targetLife;
    Life ownerLife;  // of the target that it was made for, which the motion writes to
    std::unique_ptr<Tween::Motion> motion;
    std::vector<Part> parts;  // of a sequence, by start
    float lastStart = 0;      // of the part appended last

    float duration = 0;
    float delay = 0;
    int legs = 1;
    Loop loop = Loop::Restart;
    Ease ease = DEFAULT_EASE;
    float overshoot = DEFAULT_OVERSHOOT;
    Curve curve;  // in place of the ease when it has keys
    bool isRealTime = false;
    std::array<Callback<void()>, 5> callbacks;

    int firstFrame = 0;
    double time = 0;       // since it was started, delay included
    double partsTime = 0;  // where the parts of a sequence stand
    std::int64_t leg = 0;
    bool hasBegun = false;
    bool isComplete = false;

    bool IsOrphaned() const { return targetLife.IsOver() || ownerLife.IsOver(); }
    float TotalTime() const;
    void Tell(Tween::Moment moment);
    /// Shows the tween as it is so long after its start.
    void GoTo(double newTime);
    /// Notes and tells that it has come to its end.
    void Complete();

private:
    void Begin();
    bool IsBackwards(std::int64_t ofLeg) const { return loop == Loop::Yoyo && ofLeg % 2 == 1; }
    void FinishLeg();
    float Eased(float share) const;
    void Apply(float share);
    void MoveParts(double newTime);
    /// Back to the first value, as if no part of it had run yet.
    void Rewind();
};

/// Moves all running tweens on, in the order in which they were made. The frame loop drives it.
class TweenRunner {
public:
    static TweenRunner& Instance();

    void Update();

    /// Ends the tweens of exactly this target without completing them. Those inside sequences stay.
    void Kill(const Tracked* target);
    void KillAll();
    bool IsTweening(const Tracked* target) const;
    size_t Count() const { return running.size(); }

    TweenState& Add();
    void End(TweenState& tween);

private:
    void Free(TweenState& tween);

    std::deque<TweenState> states;
    std::vector<TweenState*> unused;
    std::vector<TweenState*> running;
};

}  // namespace engine
