/*
 * Checks that the analytics classes are in the build and that AnalyticsSdkWrapper has finished its
 * start.
 */
#include "framework/AppAnalytics/AnalyticsSdkTest.h"

#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"

namespace Varnholt {

AnalyticsSdkTest::AnalyticsSdkTest() : IntegrationTest("App Analytics") {
    // Both lists get the same single symbol.
    scriptingDefineSymbols = neededScriptingSymbols = {"GEN_APP_ANALYTICS"};
}

IntegrationTest::Result AnalyticsSdkTest::CheckIfPackagesWereAdded() {
    return CheckClasses({"Varnholt.AnalyticsSdkWrapper", "AppAnalytics.App"});
}

IntegrationTest::Result AnalyticsSdkTest::CheckIfPackagesInitialised() {
    // Fails as long as the wrapper is still waiting for the configuration, so the answer depends
    // on when it is asked.
    return AnalyticsSdkWrapper::IsInitialized() ? Result::Succeeded : Result::Failed;
}

}  // namespace Varnholt
