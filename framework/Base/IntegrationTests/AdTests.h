#pragma once

#include "framework/Base/IntegrationTests/IntegrationTest.h"

/// The self-tests of the ads. A test of a network needs its adapter neither to compile nor to run: it asks
/// the core of the ads, the configuration and the names of what is in the build.
namespace Varnholt {

/// Whether each place for ads has one that is switched on.
class AdServicesIntegrationTest : public IntegrationTest {
public:
    AdServicesIntegrationTest() : IntegrationTest("Ad Services Test") {}

    IntegrationTestReport TestIntegration() override;
};

/// Whether the build handles the device's advertising id as this publisher's games must.
class AdvertisingIDIntegrationTest : public IntegrationTest {
public:
    AdvertisingIDIntegrationTest() : IntegrationTest("Advertising ID Test") {}

    IntegrationTestReport TestIntegration() override;
};

/// Whether a network is in the build and serves ads.
class AdNetworkTest : public IntegrationTest {
public:
    AdNetworkTest(std::string name, int networkId, std::vector<std::string> classes)
        : IntegrationTest(std::move(name)), networkId(networkId), classes(std::move(classes)) {}

protected:
    Result CheckIfPackagesWereAdded() override { return CheckClasses(classes); }
    Result CheckIfPackagesInitialised() override;

    const int networkId;

private:
    const std::vector<std::string> classes;  // its adapter and its library
};

class VarnAdsTest : public AdNetworkTest {
public:
    VarnAdsTest();
};

/// A network with a key in the configuration, for children or for older players.
class AdNetworkWithKeyTest : public AdNetworkTest {
public:
    using AdNetworkTest::AdNetworkTest;

protected:
    Result CheckIfConfigsWereLoaded() override;
};

class KidozTest : public AdNetworkWithKeyTest {
public:
    KidozTest();
};

class SuperAwesomeTest : public AdNetworkWithKeyTest {
public:
    SuperAwesomeTest();
};

/// This one passes requests on to further networks, each of which has to be compiled in.
class IronSourceTest : public AdNetworkTest {
public:
    IronSourceTest();

protected:
    Result CheckIfScriptingSymbolsWereAdded() override;
    Result CheckIfConfigsWereLoaded() override;
};

}  // namespace Varnholt
