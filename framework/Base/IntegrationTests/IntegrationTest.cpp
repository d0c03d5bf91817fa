/*
 * Runs a package's test as a fixed series of checks, and makes the tests from their class names.
 * TestIntegration calls the virtual checks in order, adds lines for their results and then sums
 * them up in the first line. Classes enter a shared table through Register, and Make looks them up
 * there. An unknown name gives a plain base object marked as not found, which the same
 * TestIntegration turns into a failure.
 */
#include "framework/Base/IntegrationTests/IntegrationTest.h"

#include <algorithm>
#include <map>

#include "framework/Base/IntegrationTests/ClassesInBuild.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

bool Contains(const IntegrationTestReport& report, IntegrationTestResult::Result result) {
    return std::ranges::find(report, result, &IntegrationTestResult::result) != report.end();
}

IntegrationTestReport IntegrationTest::TestIntegration() {
    // The same object is run again while tests fail, so the lines from an earlier run must not
    // stay.
    networkIds.clear();
    IntegrationTestReport report{{name, Result::Succeeded}};
    // Without the real class the checks would be the base's defaults, which succeed, so the report
    // has to end here.
    if (!isClassFound) {
        report.push_back({"Could not find test class", Result::Failed});
        report.front().result = Result::Failed;
        return report;
    }

    const Result packages = CheckIfPackagesWereAdded();
    // For this check and the next, a Warning means that there is nothing to tell, and no line is
    // added.
    if (packages != Result::Warning) {
        report.push_back(
            {packages == Result::Failed ? "Packages were not added" : "Packages were added", packages});
    }
    const Result symbols = CheckIfScriptingSymbolsWereAdded();
    if (symbols != Result::Warning) {
        report.push_back(
            {symbols == Result::Failed ? "Scripting symbols were not added" : "Scripting symbols were added",
             symbols});
    }
    const Result configs = CheckIfConfigsWereLoaded();
    report.push_back(
        {configs == Result::Failed ? "Configs were not loaded" : "Configs were loaded", configs});
    // The details go into the line about the configs. This has to happen before the next line is
    // added, because back() would then be a different one.
    if (!networkIds.empty()) {
        report.back().text += "\nInfo:";
        for (const std::string& each : networkIds) {
            report.back().text += "\n" + each;
        }
    }
    const Result initialised = CheckIfPackagesInitialised();
    report.push_back({initialised == Result::Failed    ? "Packages were not initialised"
                      : initialised == Result::Warning ? "Ad services disabled"
                                                       : "Packages were initialised",
                      initialised});

    // What cannot be tried now wins over what has failed, so that it keeps nobody waiting.
    report.front().result = Contains(report, Result::Warning)  ? Result::Warning
                            : Contains(report, Result::Failed) ? Result::Failed
                                                               : Result::Succeeded;
    return report;
}

IntegrationTestReport IntegrationTest::GetScriptingSymbolsResults() const {
    IntegrationTestReport report;
    // Gives an empty report when the package needs no symbols.
    for (const std::string& each : neededScriptingSymbols) {
        const bool isThere = std::ranges::find(scriptingDefineSymbols, each) != scriptingDefineSymbols.end();
        report.push_back({each, isThere ? Result::Succeeded : Result::Failed});
    }
    return report;
}

IntegrationTest::Result IntegrationTest::CheckClasses(const std::vector<std::string>& classes) {
    // Stops at the first missing class, so one name is logged even if several are missing. An
    // empty list succeeds.
    const auto missing = std::ranges::find_if_not(classes, ClassesInBuild::Has);
    if (missing == classes.end()) {
        return Result::Succeeded;
    }
    VarnLogger::Log(*missing + " is not in this build");
    return Result::Failed;
}

bool IntegrationTest::IsEnabled(const std::string& argument) const {
    return std::ranges::any_of(integrationData, [&](const IntegrationTestData& each) {
        return each.enabled && each.argument == argument;
    });
}

namespace IntegrationTests {

namespace {

std::map<std::string, Maker>& Makers() {
    // Made at the first call, so Register also works while other static objects are still being
    // set up.
    static std::map<std::string, Maker> makers;
    return makers;
}

}  // namespace

void Register(const std::string& className, Maker maker) {
    // Registering a name again replaces the earlier maker.
    Makers()[className] = maker;
}

std::unique_ptr<IntegrationTest> Make(const std::string& className) {
    if (const auto found = Makers().find(className); found != Makers().end()) {
        return found->second();
    }
    // The class name becomes the test's name, so the first line of the failed report shows which
    // class was asked for.
    auto missing = std::make_unique<IntegrationTest>(className);
    missing->isClassFound = false;
    return missing;
}

}  // namespace IntegrationTests

}  // namespace Varnholt
