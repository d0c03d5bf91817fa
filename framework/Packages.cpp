#include "framework/Packages.h"

#include "framework/IntegrationTests.h"
#include "framework/VarnPulse/BasePackageConnector.h"
#include "framework/Versions.h"

namespace Varnholt {

// The order counts: the first network with a number serves it, and trackers are told in their order.
void RegisterPackages() {
    RegisterVarnPulse();
    RegisterVersions();
    RegisterIntegrationTests();
}

}  // namespace Varnholt
