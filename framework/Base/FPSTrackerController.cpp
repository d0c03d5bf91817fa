/*
 * Sums frame times in two counts, one for the whole run and one since the last report. Each Update
 * adds the frame to both; once the total reaches the next full minute, it raises FpsTracked and
 * then asks the tracker, if there is one, whether it takes the event.
 */
#include "framework/Base/FPSTrackerController.h"

#include <cmath>

#include "framework/Base/TimeUtils.h"

namespace Varnholt::FPSTrackerController {

namespace {

struct Count {
    double seconds = 0;
    int64_t frames = 0;

    void Add(double frameTime) {
        seconds += frameTime;
        ++frames;
    }
    int Fps() const { return static_cast<int>(std::nearbyint(static_cast<double>(frames) / seconds)); }
};

Count total;
Count lastMinute;
int64_t minutesPassed = 0;
IFPSTrackerListener* tracker = nullptr;

}  // namespace

void Init() {
    total = lastMinute = {};
}

void Update() {
    constexpr int SECONDS_IN_MINUTE = 60;
    const double frameTime = TimeUtils::UnscaledDeltaTime();
    total.Add(frameTime);
    lastMinute.Add(frameTime);
    // After two reports the next is due at 180 seconds.
    if (total.seconds < static_cast<double>((minutesPassed + 1) * SECONDS_IN_MINUTE)) {
        return;
    }
    ++minutesPassed;
    const int totalFps = total.Fps();
    // Emptied before anyone is told, so that the next frame begins a new count.
    const int lastMinuteFps = std::exchange(lastMinute, {}).Fps();
    FpsTracked().Raise(minutesPassed, totalFps, lastMinuteFps);
    if (tracker && tracker->CanSendEvent()) {
        tracker->Track(static_cast<int>(minutesPassed * SECONDS_IN_MINUTE), totalFps, lastMinuteFps);
    }
}

void SetFpsTracker(IFPSTrackerListener& listener) {
    if (!tracker) {
        // Only the address is kept, so the listener must outlive the updates.
        tracker = &listener;
    }
}

engine::Event<void(int64_t, int, int)>& FpsTracked() {
    static engine::Event<void(int64_t, int, int)> event;
    return event;
}

}  // namespace Varnholt::FPSTrackerController
