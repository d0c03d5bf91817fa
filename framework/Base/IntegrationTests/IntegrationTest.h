#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Fields.h"

namespace Varnholt {

/// One line of a self-test's report. The first line names the test and holds its verdict.
struct IntegrationTestResult {
    enum class Result { Succeeded, Warning, Failed };

    std::string text;
    Result result = Result::Succeeded;
};
using IntegrationTestReport = std::vector<IntegrationTestResult>;

/// Whether a line has this result.
bool Contains(const IntegrationTestReport& report, IntegrationTestResult::Result result);

/// A line of resources/Varnholt/integration_tests.json, which lists what this build is made of.
struct IntegrationTestData {
    std::string argument;   // a package
    std::string testClass;  // the self-test to run for it; may be empty
    bool enabled = false;

    FIELDS(IntegrationTestData, engine::NoBase, argument, testClass, enabled)
};

/// Base of the packages' self-tests, which testers read in the debug console: whether a package is in the
/// build, compiled and configured as it must be, and running. A package derives from it, names itself and
/// overrides the checks that it needs, or the whole report. IntegrationTestController runs it.
class IntegrationTest {
public:
    using Result = IntegrationTestResult::Result;

    explicit IntegrationTest(std::string name = "") : name(std::move(name)) {}
    virtual ~IntegrationTest() = default;

    /// Runs the test. An error that it throws is reported as a failure.
    virtual IntegrationTestReport TestIntegration();
    /// A line for each needed symbol: whether it is there.
    IntegrationTestReport GetScriptingSymbolsResults() const;

    std::string name;
    bool isClassFound = true;  // false for the stand-in of a class that the build does not have
    bool isPassed = false;     // needs no further run
    std::vector<IntegrationTestData> integrationData;

protected:
    virtual Result CheckIfPackagesWereAdded() { return Result::Succeeded; }
    virtual Result CheckIfScriptingSymbolsWereAdded() { return Result::Succeeded; }
    virtual Result CheckIfConfigsWereLoaded() { return Result::Succeeded; }
    /// A warning says that ads are switched off.
    virtual Result CheckIfPackagesInitialised() { return Result::Succeeded; }

    /// Fails when one of them is not in the build, and logs its name.
    static Result CheckClasses(const std::vector<std::string>& classes);
    /// Whether the build's list holds the package and has it switched on.
    bool IsEnabled(const std::string& argument) const;

    std::vector<std::string> scriptingDefineSymbols;  // the features that this build was compiled with
    std::vector<std::string> neededScriptingSymbols;  // those that the package cannot do without
    std::vector<std::string> networkIds;  // what the check of the configuration wants to tell, line by line
};

/// The self-tests that the build's list may name.
namespace IntegrationTests {

using Maker = std::unique_ptr<IntegrationTest> (*)();

void Register(const std::string& className, Maker maker);
template <class Test>
void Register(const std::string& className) {
    Register(className, []() -> std::unique_ptr<IntegrationTest> { return std::make_unique<Test>(); });
}

/// A class that nobody has registered gives a test that fails and says so.
std::unique_ptr<IntegrationTest> Make(const std::string& className);

}  // namespace IntegrationTests

}  // namespace Varnholt
