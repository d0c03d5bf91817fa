#pragma once

#include <string>

#include "engine/base/Enums.h"
#include "engine/base/Maths.h"

namespace Varnholt {

enum class DeviceType { phone, tablet, desktop };
ENUM_NAMES(DeviceType, phone, tablet, desktop)

/// What a device tells about itself.
struct DeviceFacts {
    std::string model;
    engine::Vec2 screen{0};  // in pixels
    float dotsPerInch = 0;   // 0 when it is not known
    bool isHandheld = false;
};

/// An emulator is a computer, and a large screen in the hand is a tablet.
DeviceType DeviceTypeOf(const DeviceFacts& facts);

/// Of the device that the game runs on.
DeviceType GetDeviceType();

}  // namespace Varnholt
