#pragma once

#include "framework/Base/IntegrationTests/IntegrationTest.h"

namespace Varnholt {

/// Whether the telemetry client runs: in a build without an address it does not.
class VarnPulseTest : public IntegrationTest {
public:
    VarnPulseTest();

protected:
    Result CheckIfPackagesInitialised() override;
};

}  // namespace Varnholt
