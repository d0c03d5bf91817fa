#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Ease.h"

namespace Utils {

/// A way from one value to another that its owner moves on by hand, step by step. It never reads the clock.
class ValueLerp {
public:
    struct Callbacks {
        engine::Callback<void()> started{};  // when the delay is over
        engine::Callback<void(float)> updated{};
        engine::Callback<void()> completed{};
    };

    /// Takes the place of whatever ran before. Nothing is called until the first update.
    void StartLerp(float start, float end, float newDuration, float newDelay, float timeStep,
                   engine::Ease newEase, Callbacks newCallbacks);

    void UpdateManually();

    bool IsLerping() const { return isLerping; }
    bool IsDelayed() const { return delay > 0; }
    float LerpValue() const { return lerpValue; }

private:
    float timer = 0;
    float startValue = 0;
    float endValue = 0;
    float duration = 0;
    float delay = 0;
    float step = 0;
    engine::Ease ease{};
    Callbacks callbacks;
    bool isLerping = false;
    float lerpValue = 0;
};

}  // namespace Utils
