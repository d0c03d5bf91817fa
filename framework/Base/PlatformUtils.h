#pragma once

namespace Varnholt::PlatformUtils {

/// What the studio's services call the platform. A build for the desktop takes part as what it is tried out
/// for.
inline constexpr const char* GetCurrentPlatformName() {
    return "android";
}

}  // namespace Varnholt::PlatformUtils
