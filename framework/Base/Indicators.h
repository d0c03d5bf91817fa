#pragma once

#include <string>

#include "engine/base/Enums.h"
#include "engine/base/Event.h"

namespace Varnholt {

enum class IndicatorType { Music, Sounds, Vibration, Notifications };
ENUM_NAMES(IndicatorType, Music, Sounds, Vibration, Notifications)

/// One of the player's settings: whether it is on, and whether the player may change it. Both are saved at
/// once.
class IndicatorController {
public:
    static constexpr int ENABLED = 1;
    static constexpr int ON = 2;

    engine::Event<void(bool isOn)> ValueChanged;
    engine::Event<void(bool isEnabled)> EnabledChanged;

    IndicatorController(IndicatorType type, int defaultState);

    bool IsOn() const { return (state & ON) != 0; }
    void SetOn(bool isOn) { Set(ON, isOn, ValueChanged); }

    bool IsEnabled() const { return (state & ENABLED) != 0; }
    void SetEnabled(bool isEnabled) { Set(ENABLED, isEnabled, EnabledChanged); }

private:
    void BeginAnew();
    void Set(int bit, bool isWanted, const engine::Event<void(bool)>& changed);

    std::string savedKey;
    int defaultState;
    int state;
};

/// The controllers read their settings when the first one is asked for, so the store must stand by then.
namespace IndicatorManager {

/// Throws for a value that is no type.
IndicatorController& GetController(IndicatorType type);

}  // namespace IndicatorManager

}  // namespace Varnholt
