#pragma once

#include "framework/Base/IntegrationTests/IntegrationTest.h"

namespace Varnholt {

/// Whether the packs of all bundles have come.
class AssetDeliveryTest : public IntegrationTest {
public:
    AssetDeliveryTest() : IntegrationTest("AssetDelivery") {}

protected:
    Result CheckIfPackagesInitialised() override;
};

/// Whether the bundles hold all that was in them when the game was built.
class AssetValidationTest : public IntegrationTest {
public:
    AssetValidationTest() : IntegrationTest("assetvalidation") {}

protected:
    Result CheckIfPackagesInitialised() override;
};

}  // namespace Varnholt
