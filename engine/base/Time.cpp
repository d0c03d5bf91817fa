/*
 * Keeps the game's time in one shared State, which Advance moves on once per frame and the readers
 * only look at. Game time is capped and scaled, while real time takes the seconds as they are.
 * Dates and SinceStart follow the system's clocks until SetUtcNow ties both to the frames.
 */
#include "engine/base/Time.h"

#include <algorithm>
#include <chrono>
#include <limits>
#include <optional>

namespace engine::Time {

namespace {

struct State {
    float delta = 0, unscaledDelta = 0, smoothDelta = STEP, scale = 1;
    double now = 0, realNow = 0;
    int frame = 0;
    std::optional<DateTime> utcStart;  // the date at real time 0, once it goes with the frames
};

const auto PROGRAM_START = std::chrono::steady_clock::now();

State& Clock() {
    static State state;
    return state;
}

}  // namespace

float Delta() {
    return Clock().delta;
}
double Now() {
    return Clock().now;
}
float UnscaledDelta() {
    return Clock().unscaledDelta;
}
double RealNow() {
    return Clock().realNow;
}
double SinceStart() {
    using namespace std::chrono;
    return Clock().utcStart ? RealNow() : duration<double>(steady_clock::now() - PROGRAM_START).count();
}
float SmoothDelta() {
    return Clock().smoothDelta;
}
int Frame() {
    return Clock().frame;
}
float Scale() {
    return Clock().scale;
}
void SetScale(float scale) {
    // A negative scale becomes 0, which stops game time.
    Clock().scale = std::max(0.0f, scale);
}

float CappedDelta() {
    return std::clamp(Clock().unscaledDelta, std::numeric_limits<float>::min(), MAXIMUM_FRAME_TIME);
}

void Advance(float seconds) {
    constexpr float SMOOTHING = 0.2f;
    State& clock = Clock();
    clock.unscaledDelta = seconds;
    // The cap comes before the scale: after a frame of 2 seconds at scale 0.5, the game moves by a
    // sixth of a second, but real time by 2.
    clock.delta = std::min(seconds, MAXIMUM_FRAME_TIME) * clock.scale;
    // Closes a fifth of the gap each frame: from 0.02 towards a delta of 0.07 it goes to 0.03.
    clock.smoothDelta += (clock.delta - clock.smoothDelta) * SMOOTHING;
    clock.now += clock.delta;
    clock.realNow += seconds;
    ++clock.frame;
}

DateTime UtcNow() {
    if (Clock().utcStart) {
        return Clock().utcStart->AddSeconds(Clock().realNow);
    }
    using namespace std::chrono;
    return DateTime::FromUnixSeconds(duration<double>(system_clock::now().time_since_epoch()).count());
}

DateTime LocalNow() {
    return UtcNow().ToLocal();
}

void SetUtcNow(const DateTime& date) {
    // Takes off the real time already passed, since UtcNow adds it again: set at 100 seconds, the
    // start lies 100 seconds before the date.
    Clock().utcStart = date.AddSeconds(-Clock().realNow);
    Clock().utcStart->kind = DateKind::Utc;
}

}  // namespace engine::Time
