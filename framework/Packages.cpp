#include "framework/Packages.h"

#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "framework/VarnPulse/BasePackageConnector.h"

namespace Varnholt {

// The order counts: the first network with a number serves it, and trackers are told in their order.
void RegisterPackages() {
    GameSnapshotController::FinishBrokenOff();  // the store is still closed
    RegisterVarnPulse();
}

}  // namespace Varnholt
