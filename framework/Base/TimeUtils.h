#pragma once

/// Frame times for everything that counts frame by frame, whatever the speed of the game. Never 0.
namespace Varnholt::TimeUtils {

/// At most the engine's longest frame.
float CappedUnscaledDeltaTime();
/// At most what the remote configuration allows.
float UnscaledDeltaTime();

}  // namespace Varnholt::TimeUtils
