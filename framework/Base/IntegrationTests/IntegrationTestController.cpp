/*
 * Builds the list of self-tests at the start and runs it on a timer that doubles its wait.
 * OnStarted reads the build's list, adds the general tests and then those named in the list, and
 * gives them the data. Update counts down and calls RunTests, which raises one report per test and
 * a last one for the scripting symbols. Once a run has no failed test, Update returns at once and
 * the runs end.
 */
#include "framework/Base/IntegrationTests/IntegrationTestController.h"

#include <iterator>
#include <utility>

#include "engine/base/Time.h"
#include "engine/base/TypeName.h"
#include "engine/content/FieldReader.h"
#include "engine/files/ContentFiles.h"
#include "framework/Base/IntegrationTests/AdTests.h"
#include "framework/Base/IntegrationTests/GeneralTests.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

using Result = IntegrationTestResult::Result;

namespace {

constexpr const char* DATA_FILE = "resources/Varnholt/integration_tests.json";

struct IntegrationTestDataRoot {
    std::vector<IntegrationTestData> data;

    FIELDS(IntegrationTestDataRoot, engine::NoBase, data)
};

}  // namespace

void IntegrationTestController::OnStarted() {
    const std::optional<std::string> text = engine::ContentFiles::Read(DATA_FILE);
    if (!text) {
        VarnLogger::Log("No test integration data file found!");
        return;
    }
    IntegrationTestDataRoot root;
    engine::FieldReader(engine::JsonStyle::Snake).Read(engine::ParseJson(*text), root);

    integrationTests.push_back(std::make_unique<CompliantIntegrationTest>());
    integrationTests.push_back(std::make_unique<DefaultPackagesIntegrationTest>());
    integrationTests.push_back(std::make_unique<AdServicesIntegrationTest>());
    integrationTests.push_back(std::make_unique<AdvertisingIDIntegrationTest>());
    integrationTests.push_back(std::make_unique<AndroidApiLevelTest>());
    for (const IntegrationTestData& each : root.data) {
        if (each.enabled && !each.testClass.empty()) {
            integrationTests.push_back(IntegrationTests::Make(each.testClass));
        }
    }
    for (const auto& test : integrationTests) {
        // Every test gets the whole list, not just its own entry, because IsEnabled may ask for
        // other packages. This must follow the last push_back, or later tests would find nothing
        // enabled.
        test->integrationData = root.data;
    }
}

void IntegrationTestController::Update() {
    if (allTestsPassed || isPaused) {
        return;
    }
    timer -= engine::Time::CappedDelta();
    TimerChanged.Raise(timer);
    if (timer < 0) {
        // Takes the stored wait and doubles it for the next time: after the first 5 seconds timer
        // becomes 10 and nextTimer 20, then 20 and 40.
        timer = std::exchange(nextTimer, nextTimer * 2);
        RunTests();
    }
}

void IntegrationTestController::RunTests() {
    allTestsPassed = true;
    IntegrationTestReport symbols{{"Scripting Define Symbols", Result::Succeeded}};
    for (const auto& test : integrationTests) {
        if (test->isPassed) {
            continue;
        }
        IntegrationTestReport report;
        try {
            report = test->TestIntegration();
            // Comes after the test in the same try block, so a test that throws adds no symbols.
            std::ranges::move(test->GetScriptingSymbolsResults(), std::back_inserter(symbols));
        } catch (const std::exception& error) {
            // One failing test must not stop the others. The report is rebuilt with a first line,
            // since the verdict is read from front() below.
            report = {{test->name.empty() ? "Failed test" : test->name, Result::Failed},
                      {engine::TypeName(typeid(error)) + ": " + error.what(), Result::Failed}};
        }
        // A Warning does not count as a failure, so it does not cause another run.
        allTestsPassed &= report.front().result != Result::Failed;
        Reported.Raise(report);
    }
    // Missing symbols mark this report as failed but leave allTestsPassed alone; they do not bring
    // about another run.
    if (Contains(symbols, Result::Failed)) {
        symbols.front().result = Result::Failed;
    }
    Reported.Raise(symbols);
    if (allTestsPassed) {
        // Follows the countdown value that Update has raised in this frame, so listeners are left
        // with ALL_PASSED.
        TimerChanged.Raise(ALL_PASSED);
    }
}

}  // namespace Varnholt
