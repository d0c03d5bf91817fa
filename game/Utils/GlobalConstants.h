#pragma once

#include "engine/base/Maths.h"

namespace Utils {

inline constexpr double SECONDS_IN_DAY = 86400;

/// How far the hub's camera looks down. Whatever shall face it is turned the same way.
inline const engine::Quaternion HUB_CAMERA_ROTATION = engine::FromEuler({45, 0, 0});

}  // namespace Utils
