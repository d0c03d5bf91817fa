#pragma once

#include <cstdint>

#include "engine/base/Event.h"

namespace Varnholt {

/// Takes the frame rates to the telemetry.
class IFPSTrackerListener {
public:
    virtual ~IFPSTrackerListener() = default;
    virtual bool CanSendEvent() const = 0;
    virtual void Track(int secondsSinceStart, int totalFps, int lastMinuteFps) = 0;
};

/// Works out once a minute how many frames a second the game has shown, over the whole run and in that
/// minute. The framework's root drives it.
namespace FPSTrackerController {

void Init();
void Update();

/// The first listener that is offered stays.
void SetFpsTracker(IFPSTrackerListener& listener);

engine::Event<void(int64_t minutesPassed, int totalFps, int lastMinuteFps)>& FpsTracked();

}  // namespace FPSTrackerController

}  // namespace Varnholt
