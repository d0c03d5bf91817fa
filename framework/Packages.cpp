#include "framework/Packages.h"

#include "framework/AppAnalytics/AppAnalyticsAdTracker.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/Console/DebugConsole.h"
#include "framework/Base/Console/DebugLogs.h"
#include "framework/Base/Console/LastAd.h"
#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "framework/DezovovoDiro/SingularWrapper.h"
#include "framework/IntegrationTests.h"
#include "framework/Ironsource/IronSourceWrapper.h"
#include "framework/Kidoz/KidozWrapper.h"
#include "framework/SuperAwesome/SuperAwesomeWrapper.h"
#include "framework/VarnAds/VarnAdsWrapper.h"
#include "framework/VarnPulse/BasePackageConnector.h"
#include "framework/Versions.h"

namespace Varnholt {

namespace {

// Those whose library is not in the build are left out when the configuration names them.
void RegisterAdNetworks() {
    static IronSourceWrapper ironSource;
    static KidozWrapper kidoz;
    static SuperAwesomeWrapper superAwesome;
    static VarnAdsWrapper houseAds;
    for (AdService* each : std::initializer_list<AdService*>{&ironSource, &kidoz, &superAwesome, &houseAds}) {
        AdServices::AddService(*each);
    }
}

}  // namespace

// The order counts: the first network with a number serves it, and trackers are told in their order.
void RegisterPackages() {
    DebugLogs::Init();
    LastAd::Init();
    GameSnapshotController::FinishBrokenOff();  // the store is still closed
    RegisterAdNetworks();
    RegisterVarnPulse();
    RegisterSingular();
    RegisterAppAnalytics();
    if (VarnAdsLibrary::IsInBuild()) {
        DebugConsole::AddTab("VarnAds", "templates/console/VarnAdsTab");
    }
    RegisterVersions();
    RegisterIntegrationTests();
}

}  // namespace Varnholt
