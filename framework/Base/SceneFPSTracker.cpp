/*
 * Measures the average frame rate of a place in the game once, and remembers in the saved data
 * that it is done. StartMeasuring only sets a countdown; Update runs it down, then counts frames
 * and time until the duration is reached, and StopMeasuring works out the result. With the debug
 * console open the result is shown on the screen instead of being tracked.
 */
#include "framework/Base/SceneFPSTracker.h"

#include <cmath>
#include <utility>

#include "engine/base/Strings.h"
#include "engine/base/Time.h"
#include "engine/content/Scenes.h"
#include "engine/content/Template.h"
#include "engine/interface/Text.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/VarnLogger.h"
#include "framework/Base/VarnPulseListener.h"

namespace Varnholt {

namespace {

constexpr float MEASURE_DURATION = 10;
constexpr float TEXT_SHOW_DURATION = 10;

}  // namespace

void SceneFPSTracker::OnCreated() {
    if (instance) {
        VarnLogger::LogWarning("Found another SceneFPSTracker instance, destroying this script...");
        // The later one is only switched off and does not become the instance.
        SetEnabled(false);
    } else {
        instance = this;
    }
}

void SceneFPSTracker::OnStarted() {
    if (autoStart) {
        StartMeasuring();
    }
}

void SceneFPSTracker::StartMeasuring(float delay, const std::string& location) {
    if (!location.empty()) {
        locationName = location;
    }
    // Even a delay of 0 begins with the next Update. A new call while one is waiting starts the
    // countdown over.
    timeUntilStart = delay;
}

void SceneFPSTracker::Update() {
    if (timeUntilStart) {
        *timeUntilStart -= engine::Time::Delta();
        if (*timeUntilStart <= 0) {
            // Has to be emptied, or the next frame would begin the measurement again and never
            // reach the counting below.
            timeUntilStart.reset();
            BeginMeasuring();
        }
    } else if (isMeasuring) {
        ++framesElapsed;
        measureTime += engine::Time::CappedDelta();
        if (measureTime >= MEASURE_DURATION) {
            StopMeasuring(true);
        }
    }
}

void SceneFPSTracker::BeginMeasuring() {
    if (SavedData::HasKey(SavedKey())) {
        VarnLogger::Log("FPS already tracked in '" + TrackingLocation() + "'");
        return;
    }
    VarnLogger::Log("Started measuring FPS for '" + TrackingLocation() + "'");
    framesElapsed = 0;
    measureTime = 0;
    isMeasuring = true;
}

void SceneFPSTracker::StopMeasuring(bool isTold) {
    // Stops in any case, but gives a result only if a measurement was running and time has passed,
    // which also keeps the division from a zero.
    const bool hasResult = std::exchange(isMeasuring, false) && measureTime > 0;
    if (hasResult && isTold) {
        // 600 frames in 10 seconds give 60. Halves go to the even number by default: 585 frames
        // are 58.5 and become 58.
        TellResult(static_cast<int>(std::nearbyint(static_cast<float>(framesElapsed) / measureTime)));
    }
}

void SceneFPSTracker::TellResult(int fps) {
    FpsTracked.Raise(fps);
    if (SDKDebug::IsConsoleOpen()) {
        ShowResult(fps);
        // Returns before the key is set, so a tester can measure the same place again.
        return;
    }
    VarnPulseListener::Instance().TrackLocationFPS(TrackingLocation(), fps);
    SavedData::SetInt(SavedKey(), 1);
    VarnLogger::Log("FPS tracked successfully for '" + TrackingLocation() + "'");
}

void SceneFPSTracker::ShowResult(int fps) {
    const std::string result = fmt::format("'{}' average FPS: {}. Measure duration: {}s.", TrackingLocation(),
                                           fps, MEASURE_DURATION);
    VarnLogger::Log(result);
    auto& text = engine::Assets::Open<engine::Template>("templates/console/MeasuredFps")->Copy(&Owner());
    text.GetInChildren<engine::Text>()->SetText(result);
    text.Destroy(TEXT_SHOW_DURATION);
}

std::string SceneFPSTracker::TrackingLocation() const {
    // Upper or lower case and spaces around the word don't matter. The scene is asked for at each
    // call, so the name is that of the scene current at that moment.
    const bool isScene = engine::ToLower(engine::Trim(locationName)) == "default";
    return isScene ? engine::Scenes::Current() : locationName;
}

}  // namespace Varnholt
