#pragma once

#include "framework/Base/IntegrationTests/IntegrationTest.h"

namespace Varnholt {

/// Whether the attribution service is in the build, has its keys and runs, in a game that may have it.
class SingularTest : public IntegrationTest {
public:
    SingularTest();

    IntegrationTestReport TestIntegration() override;

protected:
    Result CheckIfPackagesWereAdded() override;
    Result CheckIfConfigsWereLoaded() override;
    Result CheckIfPackagesInitialised() override;
};

}  // namespace Varnholt
