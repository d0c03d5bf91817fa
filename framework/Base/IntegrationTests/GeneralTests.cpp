/*
 * Judges the build as a whole instead of a single package. The first three tests replace the base
 * class's report with their own: two look packages up in the build's list through IsEnabled, the
 * third compares a build setting. They therefore need integrationData to be filled in before they
 * run. The last test keeps the base report and overrides three of its steps, with outcomes that
 * depend on the clock.
 */
#include "framework/Base/IntegrationTests/GeneralTests.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <array>
#include <stdexcept>

#include "engine/base/Time.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/BuildSettings.h"
#include "framework/Base/PlatformUtils.h"

namespace Varnholt {

using Result = IntegrationTestResult::Result;

IntegrationTestReport CompliantIntegrationTest::TestIntegration() {
    const bool isOwnGame = AppConfig::GetAccount() == Account::Varnholt;
    const bool isHalvanta = AppConfig::GetAccount() == Account::Halvanta;
    const bool isOnIos = std::string_view(PlatformUtils::GetCurrentPlatformName()) == "ios";
    const struct {
        const char* package;
        bool isAllowed;
        const char* otherwise;
    } networks[] = {
        {"ironsource_mediation_pangle", isHalvanta || (isOwnGame && isOnIos),
         "Make sure IS Pangle is only allowed on Halvanta games and Varnholt games for iOS"},
        {"ironsource_mediation_inmobi", !isOwnGame, "IS inMobi is only allowed on non Varnholt"},
        {"ironsource_mediation_facebook", isHalvanta,
         "Make sure IS Facebook is only enabled on Halvanta games"},
        {"ironsource_mediation_applovin", isHalvanta,
         "Make sure IS AppLovin is only enabled on Halvanta games"},
    };

    // The first line holds the verdict. It starts as passed and is replaced at the end if a
    // failure has been added below it.
    IntegrationTestReport report{{"Compliant test passed", Result::Succeeded}};
    for (const auto& each : networks) {
        // A network counts only while the mediation itself is switched on too; its own entry in
        // the list is not enough.
        if (IsEnabled("ironsource_mediation") && IsEnabled(each.package) && !each.isAllowed) {
            report.push_back({each.otherwise, Result::Failed});
        }
    }
    if (IsEnabled("sfbx_consent") && isOwnGame) {
        report.push_back({"SFBX Consent should not be added to Varnholt games", Result::Failed});
    }
    // Nothing but failures is added after the first line, so a second line means that the test has
    // failed.
    if (report.size() > 1) {
        report.front() = {"Compliant test failed", Result::Failed};
    }
    return report;
}

IntegrationTestReport DefaultPackagesIntegrationTest::TestIntegration() {
    // Holds the place of the verdict. Its default result is Succeeded, the lowest one, so it
    // cannot affect the search for the worst line.
    IntegrationTestReport report(1);
    const auto expect = [&](const char* argument, const std::string& package) {
        const bool isThere = IsEnabled(argument);
        report.push_back({package + (isThere ? " is added" : " is not added"),
                          isThere ? Result::Succeeded : Result::Warning});
    };
    expect("singular", "Singular package");
    expect("app_analytics", "App analytics package");
    // Unlike the packages checked through expect, this one adds no line when it is absent, so its
    // absence does not lower the verdict.
    if (IsEnabled("engine_analytics")) {
        report.push_back(AppConfig::GetAccount() == Account::Halvanta
                             ? IntegrationTestResult{"Engine analytics is added for halvanta on a kids' game",
                                                     Result::Succeeded}
                             : IntegrationTestResult{
                                   "Engine analytics is enabled on a non-halvanta account for a kids' game",
                                   Result::Failed});
    }
    expect("varn_pulse", "VarnPulse");

    constexpr const char* VERDICTS[] = {"All default packages are added", "Missing some default packages",
                                        "Missing required packages"};
    // Relies on the order Succeeded, Warning, Failed in the enum, which VERDICTS must follow
    // because the result is its index. With only Singular missing, the worst is Warning, index 1:
    // "Missing some default packages".
    const Result worst = std::ranges::max(report, {}, &IntegrationTestResult::result).result;
    report.front() = {VERDICTS[static_cast<int>(worst)], worst};
    return report;
}

IntegrationTestReport AndroidApiLevelTest::TestIntegration() {
    static const std::array<std::string, 1> ALLOWED_VERSIONS{"35"};
    const std::string& level = GetBuildSettings().androidSdkVersion;
    // Compares text, not numbers, so the setting must be written exactly as it is in the list.
    if (std::ranges::find(ALLOWED_VERSIONS, level) != ALLOWED_VERSIONS.end()) {
        return {{"Android API Level " + level, Result::Succeeded}};
    }
    return {{fmt::format("Android SDK API (Current: {}) must be one of these: {}", level,
                         fmt::join(ALLOWED_VERSIONS, ", ")),
             Result::Failed}};
}

DummyTest::DummyTest() : IntegrationTest("Dummy Test") {
    // Both lists get the same symbol, so the symbol report finds what it needs and shows a
    // success.
    scriptingDefineSymbols = neededScriptingSymbols = {"GEN_DEBUG"};
}

Result DummyTest::CheckIfPackagesWereAdded() {
    // If the controller starts with the clock at 0, it runs its tests after about 5, 15 and 35
    // seconds. The first run throws here, the second gets past this but fails the check for more
    // than 25, and the third succeeds.
    if (engine::Time::Now() < 10) {
        throw std::runtime_error("Test exception");
    }
    return Result::Succeeded;
}

Result DummyTest::CheckIfConfigsWereLoaded() {
    networkIds = {"DEBUG KEY!"};
    return Result::Succeeded;
}

Result DummyTest::CheckIfPackagesInitialised() {
    return engine::Time::Now() > 25 ? Result::Succeeded : Result::Failed;
}

}  // namespace Varnholt
