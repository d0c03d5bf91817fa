#include "framework/Base/Indicators.h"

#include "framework/Base/SavedData.h"

namespace Varnholt {

IndicatorController::IndicatorController(IndicatorType type, int defaultState)
    : savedKey("VarnIndicator_" + engine::NameOf(type)), state(SavedData::GetInt(savedKey, defaultState)) {}

void IndicatorController::Set(int bit, bool isWanted, const engine::Event<void(bool)>& changed) {
    if (((state & bit) != 0) == isWanted) {
        return;
    }
    state ^= bit;
    SavedData::SetInt(savedKey, state);
    changed.Raise(isWanted);
}

IndicatorController& IndicatorManager::GetController(IndicatorType type) {
    constexpr int BOTH = IndicatorController::ENABLED | IndicatorController::ON;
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
