#pragma once

#include "engine/base/Enums.h"

namespace engine {

enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce
};
ENUM_NAMES(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic,
           InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo,
           InOutExpo, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic,
           InOutElastic, InBounce, OutBounce, InOutBounce)

/// What every tween uses that names no other.
inline constexpr Ease DEFAULT_EASE = Ease::OutQuad;

inline constexpr float DEFAULT_OVERSHOOT = 1.70158f;

/// How far an eased move has come at t, the share of its time from 0 to 1. The overshoot serves the back
/// eases, the period (a share of the whole time) the elastic ones.
float Evaluate(Ease ease, float t, float overshoot = DEFAULT_OVERSHOOT, float period = 0.3f);

}  // namespace engine
