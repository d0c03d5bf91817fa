/*
 * Plain value types that mirror the shape of the server's JSON, with AppConfigData at the top.
 * AppConfigData::Parse fills them by way of the FIELDS lists, and AppConfig holds the result and
 * hands out references to its parts. A member's name is part of the contract with the server: once
 * renamed, it looks for another key and silently keeps its default. A new member has to be in
 * FIELDS as well, or the reader passes over it.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Fields.h"

/// The remote configuration. A field that is called adNetworkId here is "ad_network_id" in the server's text.
/// What the server leaves out keeps the default.
namespace Varnholt {

/// The application as the server knows it.
struct AppConfigInfo {
    std::string bundleId, title, updated, updatedReadable, productionAppId, appId, appVersion, platform;
    // AppConfig writes XX here after applying the embedded copy.
    std::string country;  // of the device, as the server saw it

    FIELDS(AppConfigInfo, engine::NoBase, bundleId, title, updated, updatedReadable, productionAppId, appId,
           appVersion, platform, country)
};

struct AppConfigAd {
    int campaignId = 0, adId = 0, adNetworkId = 0, fillRate = 0, priority = 0;
    // Off unless the server says otherwise, so an entry without this key does not count as
    // enabled.
    bool enabled = false;
    std::string key, keyNoComp, type;

    FIELDS(AppConfigAd, engine::NoBase, campaignId, adId, adNetworkId, fillRate, priority, enabled, key,
           keyNoComp, type)
};

/// A place in the game that may show ads.
struct AppConfigLocation {
    std::string keyword;
    int locationId = 0;
    // A list in spite of its name, which has to match the server's key.
    std::vector<AppConfigAd> ad;

    FIELDS(AppConfigLocation, engine::NoBase, keyword, locationId, ad)
};

struct AppConfigAdNetworkSettings {
    bool enabled = false;
    std::string key1, key2, key3, key1NoComp, key2NoComp, key3NoComp;
    int testMode = 0;
    bool allowNoComp = false;
    // How often loading may fail; below 0 there is no limit.
    int maxInterstitialAttempts = -1, maxInterstitialVideoAttempts = -1, maxRewardedVideoAttempts = -1;
    // Without these keys a network has no limit, since -1 is below 0; a 0 from the server is a
    // limit.
    int maxPanelAttempts = -1, maxBannerAttempts = -1, maxInGameAttempts = -1;

    FIELDS(AppConfigAdNetworkSettings, engine::NoBase, enabled, key1, key2, key3, key1NoComp, key2NoComp,
           key3NoComp, testMode, allowNoComp, maxInterstitialAttempts, maxInterstitialVideoAttempts,
           maxRewardedVideoAttempts, maxPanelAttempts, maxBannerAttempts, maxInGameAttempts)
};

struct AppConfigAdNetwork {
    int adNetworkId = 0;
    std::string keyword, title;
    AppConfigAdNetworkSettings settings;

    FIELDS(AppConfigAdNetwork, engine::NoBase, adNetworkId, keyword, title, settings)
};

/// Which networks come first for a kind of ad.
struct AppConfigAdPriorities {
    std::string type;
    int campaignId = 0;
    std::string campaignTitle;
    int campaignPriority = 0;
    // The vector keeps the order of the server's list; sorting it would lose what comes first.
    std::vector<int> adNetworks;

    FIELDS(AppConfigAdPriorities, engine::NoBase, type, campaignId, campaignTitle, campaignPriority,
           adNetworks)
};

struct AppConfigABTestVariant {
    int variantId = 0;
    // Taken over as one text; Parse does not look inside.
    std::string parameters;

    FIELDS(AppConfigABTestVariant, engine::NoBase, variantId, parameters)
};

/// Country lists are "ALL" or codes with ";" between them.
struct AppConfigABTest {
    int testId = 0;
    // 0.25 means a quarter of the players; a test that comes without a share stays at 0 and so has
    // none.
    double percentage = 0;  // the share of players, from 0 to 1
    std::string enabledCountries;
    // Empty when the server sent no list, which is not the same as a list with no variants; test
    // it before use.
    std::optional<std::vector<AppConfigABTestVariant>> variants;  // testers see a missing list

    FIELDS(AppConfigABTest, engine::NoBase, testId, percentage, enabledCountries, variants)
};

struct AppConfigABTests {
    std::string enabledCountries;  // for the tests without a list of their own
    std::vector<AppConfigABTest> tests;

    FIELDS(AppConfigABTests, engine::NoBase, enabledCountries, tests)
};

/// What one impression of each kind of ad earns.
struct AppConfigAdImpressionRate {
    std::string country;
    // The underscore in static_ is there because static is a C++ keyword. A kind that the server
    // leaves out earns 0; at 0.002 an impression, 500 of them earn 1.
    double interstitial = 0, interstitialVideo = 0, static_ = 0, video = 0;
    double banner = 0, moreApps = 0, panel = 0, playable = 0;

    FIELDS(AppConfigAdImpressionRate, engine::NoBase, country, interstitial, interstitialVideo, static_,
           video, banner, moreApps, panel, playable)
};

struct AppConfigSettingsAdImpressionRateByNetwork {
    // -1 and not 0, so that an entry without an id is not taken for the network with the number 0.
    int adServiceId = -1;
    std::vector<AppConfigAdImpressionRate> ratesByCountry;

    FIELDS(AppConfigSettingsAdImpressionRateByNetwork, engine::NoBase, adServiceId, ratesByCountry)
};

// Nearly every value here starts as false, 0 or empty. Until AppConfig applies a configuration, a
// switch that reads false may therefore mean off or not yet known; AppConfig::HasSettings() tells
// the two apart.
struct AppConfigSettings {
    std::vector<AppConfigAdPriorities> adPriorities;
    AppConfigABTests abTests;
    std::vector<AppConfigSettingsAdImpressionRateByNetwork> adRatesByAdNetwork;

    // All of these start off but varnAdsInstalledAppsTrackingEnabled, which stays on until the
    // server turns it off.
    bool varnAdsDebugEnabled{}, varnAdsAutoCacheStaticEnabled{}, varnAdsAutoCacheVideoEnabled{},
        varnAdsAutoCachePanelEnabled{}, varnAdsClosableVideoEnabled{}, varnAdsCappingCampaignCappingEnabled{},
        varnAdsCappingCreativeCappingEnabled{}, varnAdsCappingGameCappingEnabled{},
        varnAdsCampaignsInARowCappingEnabled{}, varnAdsCappingCreativeInARowCappingEnabled{},
        varnAdsCappingGameInARowCappingEnabled{}, varnAdsCappingMaxCampaignsPerSessionCappingEnabled{},
        varnAdsCappingMaxCreativesPerSessionCappingEnabled{}, varnAdsCappingMaxGamePerSessionCappingEnabled{},
        varnAdsCappingCampaignsCappedByAdType{}, varnAdsCappingCreativesCappedByAdType{},
        varnAdsCappingGamesByAdType{}, varnAdsSingularEnabled{}, varnAdsQueueEnabled{}, adsEnabled{},
        adTrackerEnabled{}, branchTrackerEnabled{}, disableExternalAds{}, kidozEnabled{}, moreAppsEnabled{},
        playersTrackerEnabled{}, promoTrackerEnabled{}, showPrivacyPolicy{}, statsTrackerEnabled{},
        trackerEnabled{}, overridePrivacyComp{}, overrideDataSettings{}, overrideAgeSettings{},
        rewardedAdsEnabled{}, interstitialAdsEnabled{}, adRequestsTrackerEnabled{}, superAwesomeSkipableAds{},
        gaDisabled{}, allowWebviewNavigation{}, varnAdsInstalledAppsTrackingEnabled{true},
        scheduledNotificationsEnabled{};
    // All of these start at 0. Spellings such as InRow beside InARow have to stay, because the
    // keys are derived from them: varnAdsCappingLimitGamesInRow is read from
    // varn_ads_capping_limit_games_in_row.
    int varnAdsCacheIdleTimeout{}, varnAdsCacheFailedTimeout{}, varnAdsCacheHandleTimeout{},
        varnAdsConnectionTimeout{}, varnAdsCacheStaticLimit{}, varnAdsCacheVideoLimit{},
        varnAdsCachePanelLimit{}, varnAdsVideoInterstitialDuration{}, varnAdsCappingLimitCampaignsInARow{},
        varnAdsCappingLimitCreativesInARow{}, varnAdsCappingLimitGamesInRow{},
        varnAdsCappingByCampaignLimit{}, varnAdsCappingByCreativeLimit{}, varnAdsCappingByGameLimit{},
        varnAdsQueueLimit{}, branchLockWithVideoAdTimeout{}, branchVideoAdCount{}, firstAdDelay{},
        firstBannerDelay{}, forcedVideoAdInterval{}, kidozPublisherId{}, nextAdDelay{}, nextBannerDelay{},
        ownership{}, rateDialogInterval{}, rewardedVideoReward{}, showRateUs{}, unlockAllVideoAdCount{},
        skAdNetworkControllerType{}, skAdNetworkControllerMeasurementPeriod{};
    // These do not start at 0: code that reads them before a configuration is applied, or when the
    // server leaves them out, gets 10 and 5, and 1 for gaTrackAmount.
    float adRewardTime = 10, unscaledDeltaTimeCap = 5;
    double gaTrackAmount = 1;
    std::string adjustAppToken, varnAdsVastUrl, varnAdsGetVastUrl, varnAdsInstallTrackingUrl,
        varnAdsSharedDataSuiteName, adTrackerLink, giftBoxItemFrequent, giftBoxItemInfrequent,
        giftBoxItemSpecial, giftBoxItemVeryRare, kidozAppToken, privacyPolicyLink, targetAge, targetGender,
        trackerLink, appKey, flurryAppKey, flurryId, gaId, globalGaId, pushNotifications, singularApiKey,
        singularApiSecret, soomlaAppKey, fbAppId, fbClientToken, appVersionLive, updateImageLive,
        ironSourceAnalyticsAppKey, mintegralApiKey, mintegralInterstitialPlacementId,
        mintegralRewardedPlacementId, varnPulseConfigEndpoint, gaDisabledCountries, umpEnabledCountries,
        sfbxAppKey, customGameSettings, scheduledNotificationsData;

    FIELDS(AppConfigSettings, engine::NoBase, adPriorities, abTests, adRatesByAdNetwork, varnAdsDebugEnabled,
           varnAdsAutoCacheStaticEnabled, varnAdsAutoCacheVideoEnabled, varnAdsAutoCachePanelEnabled,
           varnAdsClosableVideoEnabled, varnAdsCappingCampaignCappingEnabled,
           varnAdsCappingCreativeCappingEnabled, varnAdsCappingGameCappingEnabled,
           varnAdsCampaignsInARowCappingEnabled, varnAdsCappingCreativeInARowCappingEnabled,
           varnAdsCappingGameInARowCappingEnabled, varnAdsCappingMaxCampaignsPerSessionCappingEnabled,
           varnAdsCappingMaxCreativesPerSessionCappingEnabled, varnAdsCappingMaxGamePerSessionCappingEnabled,
           varnAdsCappingCampaignsCappedByAdType, varnAdsCappingCreativesCappedByAdType,
           varnAdsCappingGamesByAdType, varnAdsSingularEnabled, varnAdsQueueEnabled, adsEnabled,
           adTrackerEnabled, branchTrackerEnabled, disableExternalAds, kidozEnabled, moreAppsEnabled,
           playersTrackerEnabled, promoTrackerEnabled, showPrivacyPolicy, statsTrackerEnabled, trackerEnabled,
           overridePrivacyComp, overrideDataSettings, overrideAgeSettings, rewardedAdsEnabled,
           interstitialAdsEnabled, adRequestsTrackerEnabled, superAwesomeSkipableAds, gaDisabled,
           allowWebviewNavigation, varnAdsInstalledAppsTrackingEnabled, scheduledNotificationsEnabled,
           varnAdsCacheIdleTimeout, varnAdsCacheFailedTimeout, varnAdsCacheHandleTimeout,
           varnAdsConnectionTimeout, varnAdsCacheStaticLimit, varnAdsCacheVideoLimit, varnAdsCachePanelLimit,
           varnAdsVideoInterstitialDuration, varnAdsCappingLimitCampaignsInARow,
           varnAdsCappingLimitCreativesInARow, varnAdsCappingLimitGamesInRow, varnAdsCappingByCampaignLimit,
           varnAdsCappingByCreativeLimit, varnAdsCappingByGameLimit, varnAdsQueueLimit,
           branchLockWithVideoAdTimeout, branchVideoAdCount, firstAdDelay, firstBannerDelay,
           forcedVideoAdInterval, kidozPublisherId, nextAdDelay, nextBannerDelay, ownership,
           rateDialogInterval, rewardedVideoReward, showRateUs, unlockAllVideoAdCount,
           skAdNetworkControllerType, skAdNetworkControllerMeasurementPeriod, adRewardTime,
           unscaledDeltaTimeCap, gaTrackAmount, adjustAppToken, varnAdsVastUrl, varnAdsGetVastUrl,
           varnAdsInstallTrackingUrl, varnAdsSharedDataSuiteName, adTrackerLink, giftBoxItemFrequent,
           giftBoxItemInfrequent, giftBoxItemSpecial, giftBoxItemVeryRare, kidozAppToken, privacyPolicyLink,
           targetAge, targetGender, trackerLink, appKey, flurryAppKey, flurryId, gaId, globalGaId,
           pushNotifications, singularApiKey, singularApiSecret, soomlaAppKey, fbAppId, fbClientToken,
           appVersionLive, updateImageLive, ironSourceAnalyticsAppKey, mintegralApiKey,
           mintegralInterstitialPlacementId, mintegralRewardedPlacementId, varnPulseConfigEndpoint,
           gaDisabledCountries, umpEnabledCountries, sfbxAppKey, customGameSettings,
           scheduledNotificationsData)
};

// Parse starts from a new object and AppConfig replaces the whole, so a field missing from the new
// text has its default and not a value from before.
struct AppConfigData {
    AppConfigInfo info;
    std::vector<AppConfigLocation> ads;
    std::vector<AppConfigAdNetwork> adNetworks;
    AppConfigSettings settings;

    /// Throws for a text that is no configuration.
    static AppConfigData Parse(const std::string& text);

    FIELDS(AppConfigData, engine::NoBase, info, ads, adNetworks, settings)
};

}  // namespace Varnholt
