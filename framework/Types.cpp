/*
 * Registers the framework's classes with the engine under the name "Varnholt", in four batches,
 * and leaves those of ads, console and performance to a function for each group. A class that is
 * neither in a list here nor registered by one of those three functions isn't registered by this
 * call.
 */
#include "framework/Types.h"

#include "engine/content/Types.h"
#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"
#include "framework/AssetDelivery/AssetLoaderPopup.h"
#include "framework/Base/Ads/Types.h"
#include "framework/Base/Console/Types.h"
#include "framework/Base/IntegrationTests/ContentIntegrationTest.h"
#include "framework/Base/Performance/Types.h"
#include "framework/Base/Root.h"
#include "framework/Base/SceneFPSTracker.h"
#include "framework/Base/VarnLogger.h"
#include "framework/DezovovoDiro/SingularWrapper.h"
#include "framework/Native/DeepLinkingManager.h"
#include "framework/Native/UIWebView.h"
#include "framework/Native/VarnTools.h"
#include "framework/VarnAds/ContentVarnAds.h"
#include "framework/VarnAds/VarnAds.h"
#include "framework/VarnPulse/DefaultEventsTracker.h"
#include "framework/VarnPulse/VarnPulseTabController.h"
#include "framework/VarnPulse/VarnPulseWrapper.h"

namespace Varnholt {

void RegisterTypes() {
    engine::Types::Register<Root, VarnTools, AnalyticsSdkWrapper, DeepLinkingManager, AssetLoaderPopup,
                            SceneFPSTracker, UIWebView>("Varnholt");
    engine::Types::Register<LogConfig, DeepLinkConfigObject>("Varnholt");
    engine::Types::Register<VarnPulseWrapper, DefaultEventsTracker, SingularWrapper, VarnAds>("Varnholt");
    engine::Types::Register<IntegrationTestController, ContentIntegrationTest, VarnPulseTabController,
                            ContentVarnAds>("Varnholt");
    // These groups keep their own lists, so a new ad, console or performance type can be added
    // there and needs no include here.
    RegisterAdTypes();
    RegisterConsoleTypes();
    RegisterPerformanceTypes();
}

}  // namespace Varnholt
