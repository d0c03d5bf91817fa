/*
 * Keeps the engine's unscaled frame time between the smallest positive normal float and the
 * configured cap.
 */
#include "framework/Base/TimeUtils.h"

#include <algorithm>
#include <limits>

#include "engine/base/Time.h"
#include "framework/Base/AppConfig.h"

namespace Varnholt::TimeUtils {

float UnscaledDeltaTime() {
    constexpr float SHORTEST = std::numeric_limits<float>::min();
    // std::clamp needs a lower bound that isn't above the upper one, so a cap of 0 or less is
    // raised.
    const float longest = std::max(SHORTEST, AppConfig::Settings().unscaledDeltaTimeCap);
    return std::clamp(engine::Time::UnscaledDelta(), SHORTEST, longest);
}

}  // namespace Varnholt::TimeUtils
