#include "framework/Packages.h"

#include "framework/AppAnalytics/AppAnalyticsAdTracker.h"
#include "framework/Base/AdServices.h"
#include "framework/DezovovoDiro/SingularWrapper.h"
#include "framework/Ironsource/IronSourceWrapper.h"
#include "framework/Kidoz/KidozWrapper.h"
#include "framework/SuperAwesome/SuperAwesomeWrapper.h"
#include "framework/VarnAds/VarnAdsWrapper.h"
#include "framework/AssetDelivery/AssetDeliveryVersions.h"
#include "framework/Base/Console/DebugLogs.h"
#include "framework/VarnPulse/BasePackageConnector.h"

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
    AddVersions({{"Varnholt Base", "2.1.92", engine::DateTime::FromParts(2025, 10, 15)}});
    AddVersions(AssetDeliveryVersions());
    RegisterAdNetworks();
    RegisterVarnPulse();
    RegisterSingular();
    RegisterAppAnalytics();
}

}  // namespace Varnholt
