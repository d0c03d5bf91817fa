#include "framework/Packages.h"

#include "framework/AssetDelivery/AssetDeliveryVersions.h"
#include "framework/Base/Console/DebugLogs.h"
#include "framework/VarnPulse/BasePackageConnector.h"

namespace Varnholt {

// The order counts: the first network with a number serves it, and trackers are told in their order.
void RegisterPackages() {
    DebugLogs::Init();
    AddVersions({{"Varnholt Base", "2.1.92", engine::DateTime::FromParts(2025, 10, 15)}});
    AddVersions(AssetDeliveryVersions());
    RegisterVarnPulse();
}

}  // namespace Varnholt
