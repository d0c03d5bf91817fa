#pragma once

#include <array>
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
    std::unique_ptr<Tween::Motion> motion;
    std::vector<Part> parts;  // of a sequence, by start
    float lastStart = 0;      // of the part appended last

    float duration = 0;
    float delay = 0;
    int legs = 1;
    Loop loop = Loop::Restart;
    Ease ease = DEFAULT_EASE;
    float overshoot = DEFAULT_OVERSHOOT;
    bool isRealTime = false;
    std::array<Callback<void()>, 4> callbacks;

    int firstFrame = 0;
    double time = 0;       // since it was started, delay included
    double partsTime = 0;  // where the parts of a sequence stand
    int leg = 0;
    bool hasBegun = false;
    bool isComplete = false;

    float TotalTime() const;
    void Call(Tween::Moment moment);
    /// Shows the tween as it is so long after its start.
    void GoTo(double newTime);

private:
    void Begin();
    bool IsBackwards(int ofLeg) const { return loop == Loop::Yoyo && ofLeg % 2 == 1; }
    void FinishLeg(int next);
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
