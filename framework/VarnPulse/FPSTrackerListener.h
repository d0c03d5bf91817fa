#pragma once

#include <optional>

#include "framework/Base/FPSTrackerController.h"

namespace Varnholt {

/// Tells frame rates at those moments of a run that the telemetry service asks for, in seconds: "60;300".
class FPSTrackerListener : public IFPSTrackerListener {
public:
    bool CanSendEvent() const override { return NextMoment().has_value(); }
    void Track(int secondsSinceStart, int totalFps, int lastMinuteFps) override;

private:
    /// None when nothing more is wanted.
    std::optional<int> NextMoment() const;

    int trackedCount = 0;  // how many moments have passed
};

}  // namespace Varnholt
