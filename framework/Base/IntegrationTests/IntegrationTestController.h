#pragma once

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/Base/IntegrationTests/IntegrationTest.h"

namespace Varnholt {

/// Runs the packages' self-tests while the debug console is open: first after 5 seconds, then again after 10,
/// 20, 40 and so on, until none fails. Sits on the console's panel, so players never run any.
class IntegrationTestController : public engine::Component {
public:
    /// Of one test, each time that it has run.
    engine::Event<void(const IntegrationTestReport& report)> Reported;
    /// The seconds until the next run, each frame; ALL_PASSED when there will be none.
    engine::Event<void(float seconds)> TimerChanged;
    static constexpr float ALL_PASSED = -1;

    bool isPaused = false;  // no time passes then

    FIELDS(IntegrationTestController, engine::Component)

protected:
    void OnStarted() override;

private:
    void Update() override;
    void RunTests();

    std::vector<std::unique_ptr<IntegrationTest>> integrationTests;
    float timer = 5;       // seconds until the next run
    float nextTimer = 10;  // the same for the one after it
    bool allTestsPassed = false;
};

}  // namespace Varnholt
