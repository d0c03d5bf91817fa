#include "framework/Types.h"

#include "engine/content/Types.h"
#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"
#include "framework/Base/Root.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

void RegisterTypes() {
    engine::Types::Register<Root, AnalyticsSdkWrapper, LogConfig>("Varnholt");
}

}  // namespace Varnholt
