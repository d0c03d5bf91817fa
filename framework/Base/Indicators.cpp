/*
 * Keeps each player setting as two bits in one saved number and raises an event when a bit
 * changes. The manager owns one controller for each type; when the store is replaced, every
 * controller that exists reads its number again.
 */
#include "framework/Base/Indicators.h"

#include "framework/Base/SavedData.h"

namespace Varnholt {

IndicatorController::IndicatorController(IndicatorType type, int defaultState)
    : savedKey("VarnIndicator_" + engine::NameOf(type)),
      defaultState(defaultState),
      state(SavedData::GetInt(savedKey, defaultState)) {
    // The subscription holds this for good, so a controller must never move or go away; the static
    // array below sees to that.
    SavedData::Replaced().Subscribe(engine::FOREVER, [this] { BeginAnew(); });
}

// Another player's game stands in the store.
void IndicatorController::BeginAnew() {
    const int old = std::exchange(state, SavedData::GetInt(savedKey, defaultState));
    // Only bits that differ are told: from 3 to 1 the XOR is 2, so just ValueChanged is raised.
    if ((old ^ state) & ENABLED) {
        EnabledChanged.Raise(IsEnabled());
    }
    if ((old ^ state) & ON) {
        ValueChanged.Raise(IsOn());
    }
}

void IndicatorController::Set(int bit, bool isWanted, const engine::Event<void(bool)>& changed) {
    if (((state & bit) != 0) == isWanted) {
        return;
    }
    // The bit is known to differ here, so XOR sets it right. It is saved before listeners hear of
    // it.
    state ^= bit;
    SavedData::SetInt(savedKey, state);
    changed.Raise(isWanted);
}

IndicatorController& IndicatorManager::GetController(IndicatorType type) {
    constexpr int BOTH = IndicatorController::ENABLED | IndicatorController::ON;
    // The type's number is the index, so the rows must keep the order of IndicatorType.
    static IndicatorController controllers[] = {
        {IndicatorType::Music, BOTH},
        {IndicatorType::Sounds, BOTH},
        {IndicatorType::Vibration, IndicatorController::ON},  // shown only where the device can
        {IndicatorType::Notifications, BOTH},
    };
    const auto index = static_cast<size_t>(type);
    if (index >= std::size(controllers)) {
        throw std::out_of_range("Indicator not added to list");
    }
    return controllers[index];
}

}  // namespace Varnholt
