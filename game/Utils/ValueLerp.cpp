/*
 * Moves a value along an eased curve, one fixed step per UpdateManually: first the delay runs
 * down, then come the steps, then the end value and the completion.
 */
#include "game/Utils/ValueLerp.h"

#include <utility>

namespace Utils {

void ValueLerp::StartLerp(float start, float end, float newDuration, float newDelay, float timeStep,
                          engine::Ease newEase, Callbacks newCallbacks) {
    timer = 0;
    startValue = start;
    endValue = end;
    duration = newDuration;
    delay = newDelay;
    step = timeStep;
    ease = newEase;
    callbacks = std::move(newCallbacks);
    isLerping = true;
}

void ValueLerp::UpdateManually() {
    if (!isLerping) {
        return;
    }
    // A delay of 0.05 with a step of 0.02 uses up three calls, and the fourth starts.
    if (delay > 0) {
        delay -= step;
        return;
    }
    std::exchange(callbacks.started, nullptr)();
    if (timer < duration) {
        lerpValue = startValue + engine::Evaluate(ease, timer / duration, 0, 0) * (endValue - startValue);
        callbacks.updated(lerpValue);
        timer += step;
        return;
    }
    // Cleared before the callbacks, so that a StartLerp from within them stays running.
    isLerping = false;
    // The last callbacks may start the next way, which brings its own.
    const Callbacks last = std::exchange(callbacks, {});
    last.updated(endValue);
    last.completed();
}

}  // namespace Utils
