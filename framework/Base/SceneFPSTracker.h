#pragma once

#include <optional>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace Varnholt {

/// Measures for ten seconds how many frames a second its scene shows, and tells the telemetry once for an
/// installation. Until then it tells a tester instead, for as long as the debug console is open.
class SceneFPSTracker : public engine::Component {
public:
    engine::Event<void(int fps)> FpsTracked;

    /// After so many seconds. The location, if any, takes the place of the tracker's own.
    void StartMeasuring(float delay = 5, const std::string& location = "");
    /// Ends the measurement, and may tell what it has found so far.
    void StopMeasuring(bool isTold);

    FIELDS(SceneFPSTracker, engine::Component, autoStart, locationName)

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    void Update() override;
    void BeginMeasuring();
    void TellResult(int fps);
    void ShowResult(int fps);
    std::string TrackingLocation() const;
    std::string SavedKey() const { return "tracked FPS_" + TrackingLocation(); }

    bool autoStart = true;
    std::string locationName = "default";  // what the telemetry calls it; "default" for the scene's name

    std::optional<float> timeUntilStart;
    int framesElapsed = 0;
    float measureTime = 0;
    bool isMeasuring = false;

    static inline engine::Ref<SceneFPSTracker> instance;
};

}  // namespace Varnholt
