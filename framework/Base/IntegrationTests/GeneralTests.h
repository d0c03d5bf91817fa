#pragma once

#include "framework/Base/IntegrationTests/IntegrationTest.h"

/// The self-tests that every build runs, whatever its list says.
namespace Varnholt {

/// Whether this publisher's games may hold the ad networks and the consent screen that are in the build.
class CompliantIntegrationTest : public IntegrationTest {
public:
    CompliantIntegrationTest() : IntegrationTest("Compliant Test") {}

    IntegrationTestReport TestIntegration() override;
};

/// Whether the packages that every game should have are there.
class DefaultPackagesIntegrationTest : public IntegrationTest {
public:
    DefaultPackagesIntegrationTest() : IntegrationTest("Default Packages Test") {}

    IntegrationTestReport TestIntegration() override;
};

/// Whether the store takes builds that were made for this version of the platform.
class AndroidApiLevelTest : public IntegrationTest {
public:
    AndroidApiLevelTest() : IntegrationTest("Android API Level Test") {}

    IntegrationTestReport TestIntegration() override;
};

/// Tries out the self-tests themselves: run together with the game it throws, then fails, then succeeds.
class DummyTest : public IntegrationTest {
public:
    DummyTest();

protected:
    Result CheckIfPackagesWereAdded() override;
    Result CheckIfConfigsWereLoaded() override;
    Result CheckIfPackagesInitialised() override;
};

}  // namespace Varnholt
