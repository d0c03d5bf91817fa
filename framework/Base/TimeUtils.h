#pragma once

namespace Varnholt::TimeUtils {

/// The frame's time whatever the speed of the game: never 0, and at most what the remote configuration
/// allows.
float UnscaledDeltaTime();

}  // namespace Varnholt::TimeUtils
