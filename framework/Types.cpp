#include "framework/Types.h"

#include "engine/content/Types.h"
#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"
#include "framework/AssetDelivery/AssetLoaderPopup.h"
#include "framework/Base/Root.h"
#include "framework/Base/VarnLogger.h"
#include "framework/Native/DeepLinkingManager.h"
#include "framework/Native/UIWebView.h"
#include "framework/Native/VarnTools.h"

namespace Varnholt {

void RegisterTypes() {
    engine::Types::Register<Root, VarnTools, AnalyticsSdkWrapper, DeepLinkingManager, AssetLoaderPopup,
                            UIWebView>("Varnholt");
    engine::Types::Register<LogConfig, DeepLinkConfigObject>("Varnholt");
}

}  // namespace Varnholt
