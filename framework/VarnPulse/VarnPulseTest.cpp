/*
 * Passes when the telemetry client is already initialized at the time of the check, and names
 * GEN_VARN_PULSE as its scripting symbol.
 */
#include "framework/VarnPulse/VarnPulseTest.h"

#include "framework/VarnPulse/VarnPulseWrapper.h"

namespace Varnholt {

VarnPulseTest::VarnPulseTest() : IntegrationTest("VarnPulse") {
    scriptingDefineSymbols = neededScriptingSymbols = {"GEN_VARN_PULSE"};
}

IntegrationTest::Result VarnPulseTest::CheckIfPackagesInitialised() {
    return VarnPulseWrapper::IsInitialized() ? Result::Succeeded : Result::Failed;
}

}  // namespace Varnholt
