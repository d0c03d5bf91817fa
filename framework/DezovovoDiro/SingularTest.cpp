/*
 * Tests the attribution service in steps that the base class asks for: classes in the build, keys
 * in the configuration, a finished start. To the report of the base class it adds whether the
 * game's account may have the service at all.
 */
#include "framework/DezovovoDiro/SingularTest.h"

#include "framework/Base/AppConfig.h"
#include "framework/DezovovoDiro/SingularWrapper.h"

namespace Varnholt {

SingularTest::SingularTest() : IntegrationTest("Singular") {
    scriptingDefineSymbols = neededScriptingSymbols = {"GEN_SINGULAR"};
}

IntegrationTestReport SingularTest::TestIntegration() {
    IntegrationTestReport report = IntegrationTest::TestIntegration();
    const Account account = AppConfig::GetAccount();
    const Result isAllowed = account == Account::Halvanta ? Result::Failed : Result::Succeeded;
    report.push_back({"Package added to " + engine::NameOf(account) + " game", isAllowed});
    // Here nothing can be excused by ads that are switched off.
    if (report.front().result != Result::Succeeded || isAllowed == Result::Failed) {
        // The front entry holds the result of the whole test, so a forbidden account must fail it
        // too, even when the other checks went well.
        report.front().result = Result::Failed;
    }
    return report;
}

IntegrationTest::Result SingularTest::CheckIfPackagesWereAdded() {
    // The names must be spelled as RegisterIntegrationTests adds them.
    return CheckClasses({"Varnholt.SingularWrapper", "Singular.SingularSDK"});
}

IntegrationTest::Result SingularTest::CheckIfConfigsWereLoaded() {
    const AppConfigSettings& settings = AppConfig::Settings();
    // SingularWrapper::Init needs both values, so one alone is a failure. The identifiers are set
    // only when both are there.
    if (settings.singularApiKey.empty() || settings.singularApiSecret.empty()) {
        return Result::Failed;
    }
    networkIds = {settings.singularApiKey};
    return Result::Succeeded;
}

IntegrationTest::Result SingularTest::CheckIfPackagesInitialised() {
    return SingularWrapper::IsInitialized() ? Result::Succeeded : Result::Failed;
}

}  // namespace Varnholt
