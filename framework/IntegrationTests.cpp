/*
 * Fills the two registers that the integration tests work with. The first ties each test's name to
 * its type. The second lists the class names that a test may look for in the build, some with a
 * function that tells whether the library is really there. Tests such as SingularTest find classes
 * by these strings alone, so a changed name has to be changed in the tests as well.
 */
#include "framework/IntegrationTests.h"

#include "framework/AppAnalytics/AnalyticsSdk.h"
#include "framework/AppAnalytics/AnalyticsSdkTest.h"
#include "framework/AssetDelivery/AssetDeliveryTests.h"
#include "framework/Base/IntegrationTests/AdTests.h"
#include "framework/Base/IntegrationTests/ClassesInBuild.h"
#include "framework/Base/IntegrationTests/GeneralTests.h"
#include "framework/DezovovoDiro/SingularSdk.h"
#include "framework/DezovovoDiro/SingularTest.h"
#include "framework/Ironsource/IronSourceSdk.h"
#include "framework/Kidoz/KidozSdk.h"
#include "framework/SuperAwesome/SuperAwesomeSdk.h"
#include "framework/VarnAds/VarnAdsLibrary.h"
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
    // The type is given as a template argument and the name as plain text, so the compiler doesn't
    // notice when the two drift apart.
    Register<SingularTest>("Varnholt.SingularTest");
    Register<AnalyticsSdkTest>("Varnholt.AnalyticsSdkTest");

    // An outside library is there when something else than its stand-in answers.
    using ClassesInBuild::Add;
    // The function itself is handed over, not its result, so nothing is asked of the library on
    // this line.
    Add("Varnholt.IronSourceWrapper", IronSourceSdk::IsInBuild);
    // The wrappers belong to the framework's own code and are added without such a function.
    Add("Varnholt.KidozWrapper");
    Add("KidozSDK.Kidoz", KidozSdk::IsInBuild);
    Add("Varnholt.SuperAwesomeWrapper");
    Add("tv.superawesome.sdk.publisher.AwesomeAds", SuperAwesomeSdk::IsInBuild);
    Add("Varnholt.Ads.VarnAdsWrapper");
    Add("Varnholt.Ads.VarnAds", VarnAdsLibrary::IsInBuild);
    Add("Varnholt.SingularWrapper");
    Add("Singular.SingularSDK", SingularSdk::IsReplaced);
    Add("Varnholt.AnalyticsSdkWrapper");
    Add("AppAnalytics.App", AnalyticsSdk::IsReplaced);
}

}  // namespace Varnholt
