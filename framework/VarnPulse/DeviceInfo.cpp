/*
 * Sorts a device into desktop, tablet or phone by its model name first and then by the size of its
 * screen.
 */
#include "framework/VarnPulse/DeviceInfo.h"

#include <algorithm>
#include <initializer_list>

namespace Varnholt {

DeviceType DeviceTypeOf(const DeviceFacts& facts) {
    constexpr float SMALLEST_TABLET = 6.5f;  // inches from corner to corner
    const std::string model = engine::ToLower(facts.model);
    // Must be in lower case, as the model is lowered before the search.
    const std::initializer_list<const char*> emulators = {"sdk", "emulator", "genymotion"};
    if (std::ranges::any_of(emulators,
                            [&](const char* each) { return model.find(each) != std::string::npos; })) {
        return DeviceType::desktop;
    }
    // An unknown density of 0 is caught before the division and leads to a phone. 1600 by 2560
    // dots at 320 an inch make about 9.4 inches, a large screen; 1080 by 2400 at 420 make about
    // 6.3, a small one.
    const bool isLarge =
        facts.dotsPerInch > 0 && glm::length(facts.screen) / facts.dotsPerInch > SMALLEST_TABLET;
    return isLarge && facts.isHandheld ? DeviceType::tablet : DeviceType::phone;
}

DeviceType GetDeviceType() {
    // A computer that runs a phone's game emulates one.
    static const DeviceType type = DeviceTypeOf({.model = "Linux emulator"});
    return type;
}

}  // namespace Varnholt
