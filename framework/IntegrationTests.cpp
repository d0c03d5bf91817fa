#include "framework/IntegrationTests.h"

#include "framework/AppAnalytics/AnalyticsSdkTest.h"
#include "framework/AssetDelivery/AssetDeliveryTests.h"
#include "framework/Base/IntegrationTests/AdTests.h"
#include "framework/Base/IntegrationTests/ClassesInBuild.h"
#include "framework/Base/IntegrationTests/GeneralTests.h"
#include "framework/VarnPulse/VarnPulseTest.h"

namespace Varnholt {

void RegisterIntegrationTests() {
    using IntegrationTests::Register;
    Register<CompliantIntegrationTest>("Varnholt.CompliantIntegrationTest");
    Register<DefaultPackagesIntegrationTest>("Varnholt.DefaultPackagesIntegrationTest");
    Register<AdServicesIntegrationTest>("Varnholt.AdServicesIntegrationTest");
    Register<AdvertisingIDIntegrationTest>("Varnholt.AdvertisingIDIntegrationTest");
    Register<AndroidApiLevelTest>("Varnholt.AndroidApiLevelTest");
    Register<DummyTest>("Varnholt.DummyTest");
    Register<AssetDeliveryTest>("Varnholt.AssetDeliveryTest");
    Register<AssetValidationTest>("Varnholt.assetvalidationTest");
    Register<IronSourceTest>("Varnholt.IronSourceTest");
    Register<KidozTest>("Varnholt.KidozTest");
    Register<SuperAwesomeTest>("Varnholt.SuperAwesomeTest");
    Register<VarnAdsTest>("Varnholt.VarnAdsTest");
    Register<VarnPulseTest>("Varnholt.VarnPulseTest");
    Register<AnalyticsSdkTest>("Varnholt.AnalyticsSdkTest");

    ClassesInBuild::Add("Varnholt.AnalyticsSdkWrapper");
}

}  // namespace Varnholt
