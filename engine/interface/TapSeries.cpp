#include "engine/interface/TapSeries.h"

#include "engine/app/Screen.h"
#include "engine/base/Time.h"

namespace engine {

namespace {

constexpr float REACH = 0.1f;  // how far apart its taps may be, as a share of the screen's height
constexpr double REST = 1.2;   // seconds from one tap to the next
constexpr double LONGEST = 2.1;

struct Press {
    Vec2 place{0};
    double time = 0;
    bool isEcho = false;
};

struct Series {
    Vec2 place{0};
    std::optional<double> answered;  // when the last answer came; none before the first
    Callback<bool(Vec2 place)> isStillAt;
};

Press last;
Series series;

bool IsRunning(Vec2 place, double now) {
    return series.answered && now - *series.answered < LONGEST && now - last.time < REST &&
           glm::distance(place, series.place) < REACH * Screen::Size().y;
}

}  // namespace

void TapSeries::Press(Vec2 place) {
    const double now = Time::Now();
    if (!IsRunning(place, now)) {
        series = {};
    }
    last = {place, now, series.answered && !series.isStillAt(place) && !series.isStillAt(series.place)};
}

bool TapSeries::IsEcho() {
    return last.isEcho;
}

void TapSeries::Answer(Callback<bool(Vec2 place)> isStillAt) {
    if (!last.isEcho) {
        series.place = last.place;
        series.isStillAt = std::move(isStillAt);
    } else if (isStillAt && !isStillAt(series.place)) {
        return;  // it has only missed a button
    }
    series.answered = last.time;
}

void TapSeries::End() {
    series = {};
}

}  // namespace engine
