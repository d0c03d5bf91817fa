#pragma once

#include "framework/Base/IntegrationTests/IntegrationTest.h"

namespace Varnholt {

/// Whether the app-analytics SDK is in the build and has started.
class AnalyticsSdkTest : public IntegrationTest {
public:
    AnalyticsSdkTest();

protected:
    Result CheckIfPackagesWereAdded() override;
    Result CheckIfPackagesInitialised() override;
};

}  // namespace Varnholt
