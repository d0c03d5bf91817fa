/*
 * Sends the configuration's house-ad settings to the library, one call of VarnAds::Set for each. A
 * table pairs the library's method with the field of AppConfigSettings that holds the value, and
 * ApplyVarnAdsSettings walks through it from top to bottom after it has set the debug mode. The
 * values are read at the time of the call, so a later change of the configuration reaches the
 * library only when the function runs again.
 */
#include "framework/VarnAds/VarnAdsSettings.h"

#include <variant>

#include "framework/Base/AppConfig.h"
#include "framework/Base/SDKDebug.h"
#include "framework/VarnAds/VarnAds.h"

namespace Varnholt {

namespace {

// A row holds a pointer to a member, not a value, so the table can be built before any
// configuration is there. A field of another type than these three doesn't fit into the variant
// and fails to compile.
struct Setting {
    const char* method;  // of the library
    std::variant<bool AppConfigSettings::*, int AppConfigSettings::*, std::string AppConfigSettings::*> value;
};

// Method names go to the library letter for letter, and nothing here checks them;
// "interstitialVideoDuration" has no "set" in front, unlike its neighbours. The rows for campaign,
// creative and game capping also stand in the table of ContentVarnAds, so a renamed method or
// field has to be changed in both places.
const Setting SETTINGS[] = {
    {"setCacheIdleTimeout", &AppConfigSettings::varnAdsCacheIdleTimeout},
    {"setCacheFailedTimeout", &AppConfigSettings::varnAdsCacheFailedTimeout},
    {"setCacheHandleTimeout", &AppConfigSettings::varnAdsCacheHandleTimeout},
    {"setConnectionTimeout", &AppConfigSettings::varnAdsConnectionTimeout},
    {"setVastUrl", &AppConfigSettings::varnAdsGetVastUrl},
    {"setCacheStaticLimit", &AppConfigSettings::varnAdsCacheStaticLimit},
    {"setCacheVideoLimit", &AppConfigSettings::varnAdsCacheVideoLimit},
    {"setCachePanelLimit", &AppConfigSettings::varnAdsCachePanelLimit},
    {"setCachedAdsQueueLimit", &AppConfigSettings::varnAdsQueueLimit},
    {"setAutoCacheStaticState", &AppConfigSettings::varnAdsAutoCacheStaticEnabled},
    {"setAutoCacheVideoState", &AppConfigSettings::varnAdsAutoCacheVideoEnabled},
    {"setAutoCachePanelState", &AppConfigSettings::varnAdsAutoCachePanelEnabled},
    {"setCachedAdsQueueState", &AppConfigSettings::varnAdsQueueEnabled},
    {"setInstallTrackingUrl", &AppConfigSettings::varnAdsInstallTrackingUrl},
    {"setCloseableVideo", &AppConfigSettings::varnAdsClosableVideoEnabled},
    {"interstitialVideoDuration", &AppConfigSettings::varnAdsVideoInterstitialDuration},
    {"setSingularEnabled", &AppConfigSettings::varnAdsSingularEnabled},
    {"setCampaignCappingState", &AppConfigSettings::varnAdsCappingCampaignCappingEnabled},
    {"setCreativeCappingState", &AppConfigSettings::varnAdsCappingCreativeCappingEnabled},
    {"setGameCappingState", &AppConfigSettings::varnAdsCappingGameCappingEnabled},
    {"setCampaignInRowCappingState", &AppConfigSettings::varnAdsCampaignsInARowCappingEnabled},
    {"setCreativeInRowCappingState", &AppConfigSettings::varnAdsCappingCreativeInARowCappingEnabled},
    {"setGameInRowCappingState", &AppConfigSettings::varnAdsCappingGameInARowCappingEnabled},
    {"setCampaignMaxLoadsCappingState",
     &AppConfigSettings::varnAdsCappingMaxCampaignsPerSessionCappingEnabled},
    {"setCreativeMaxLoadsCappingState",
     &AppConfigSettings::varnAdsCappingMaxCreativesPerSessionCappingEnabled},
    {"setGameMaxLoadsCappingState", &AppConfigSettings::varnAdsCappingMaxGamePerSessionCappingEnabled},
    {"setCampaignsCappedByAdType", &AppConfigSettings::varnAdsCappingCampaignsCappedByAdType},
    {"setCreativeCappedByAdType", &AppConfigSettings::varnAdsCappingCreativesCappedByAdType},
    {"setGamesCappedByAdType", &AppConfigSettings::varnAdsCappingGamesByAdType},
    {"setCampaignsInRowLimit", &AppConfigSettings::varnAdsCappingLimitCampaignsInARow},
    {"setCreativeInRowLimit", &AppConfigSettings::varnAdsCappingLimitCreativesInARow},
    {"setGameInRowLimit", &AppConfigSettings::varnAdsCappingLimitGamesInRow},
    {"setCappingPerCampaign", &AppConfigSettings::varnAdsCappingByCampaignLimit},
    {"setCappingPerCreative", &AppConfigSettings::varnAdsCappingByCreativeLimit},
    {"setCappingPerGame", &AppConfigSettings::varnAdsCappingByGameLimit},
    {"setInstallAppTracking", &AppConfigSettings::varnAdsInstalledAppsTrackingEnabled},
};

}  // namespace

void ApplyVarnAdsSettings() {
    const AppConfigSettings& settings = AppConfig::Settings();
    // Debug mode is on when either the configuration or the test mode of the service asks for it,
    // so it has no single field and can't be a row of the table.
    VarnAds::Set("setDebugMode", settings.varnAdsDebugEnabled ||
                                     SDKDebug::IsServiceInTestMode(SDKDebug::ServiceName::VarnAds));
    for (const Setting& each : SETTINGS) {
        // The lambda is compiled once for each kind of member, so a bool, an int or a text reaches
        // Set as just that type, without a switch here.
        std::visit([&](auto member) { VarnAds::Set(each.method, settings.*member); }, each.value);
    }
}

}  // namespace Varnholt
