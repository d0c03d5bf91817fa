/*
 * Checks the ads' configuration, services and build settings, and returns the findings as results.
 * The first two tests build whole reports, whose first entry carries the test's name and overall
 * result. The network tests instead override single checks of IntegrationTest: classes, running
 * services, configured keys and scripting symbols. Those with keys look up their network's record
 * through FindSettings and leave the keys, or a message, in networkIds.
 */
#include "framework/Base/IntegrationTests/AdTests.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/AdService.h"
#include "framework/Base/AppConfig.h"
#include "framework/Native/LocalTools.h"

namespace Varnholt {

using Result = IntegrationTestResult::Result;

namespace {

IntegrationTestResult TestLocation(const std::string& keyword) {
    const auto& places = AppConfig::Ads();
    const auto place = std::ranges::find(places, keyword, &AppConfigLocation::keyword);
    // A place that the configuration lacks counts as one without ads: "Total: 0 Enabled: 0". That
    // fails, except for the two optional places, where it is a warning.
    const std::vector<AppConfigAd> ads = place == places.end() ? std::vector<AppConfigAd>() : place->ad;
    const auto enabled = std::ranges::count(ads, true, &AppConfigAd::enabled);
    const bool isOptional =
        keyword == AdLocation::KEYWORD_IN_GAME || keyword == AdLocation::KEYWORD_SCENE_BANNER;
    return {fmt::format("Total: {} Enabled: {}, Keyword: {}", ads.size(), enabled, keyword),
            enabled > 0  ? Result::Succeeded
            : isOptional ? Result::Warning
                         : Result::Failed};
}

/// The network's first record that has what is wanted; none when there is none.
template <class IsWanted>
const AppConfigAdNetworkSettings* FindSettings(int networkId, IsWanted isWanted) {
    // A network may have several records, so the caller's condition decides which one counts. The
    // pointer leads into the configuration's own list; use it at once and do not keep it.
    const auto& networks = AppConfig::AdNetworks();
    const auto found = std::ranges::find_if(networks, [&](const AppConfigAdNetwork& each) {
        return each.adNetworkId == networkId && isWanted(each.settings);
    });
    return found == networks.end() ? nullptr : &found->settings;
}

}  // namespace

IntegrationTestReport AdServicesIntegrationTest::TestIntegration() {
    IntegrationTestReport report{{name, Result::Succeeded}};
    if (AdServices::GetState() == AdServices::State::Disabled) {
        // Switched-off ads are a warning in their own row, and the places are not looked at.
        report.push_back({"Ad Services Disabled", Result::Warning});
    } else if (AppConfig::Ads().empty()) {
        report.push_back({"Ads not initialized disabled", Result::Failed});
    } else {
        std::ranges::transform(AdLocation::ALL, std::back_inserter(report), TestLocation);
    }
    // Only a failure changes the first entry; with nothing worse than warnings it stays Succeeded.
    if (Contains(report, Result::Failed)) {
        report.front().result = Result::Failed;
    }
    return report;
}

IntegrationTestReport AdvertisingIDIntegrationTest::TestIntegration() {
    const bool isWanted = AppConfig::GetAccount() == Account::Halvanta;
    // Presence and wish must agree, so an absent id is right where none is wanted. If they differ,
    // a missing id is only a warning, while an unwanted one fails.
    const auto judge = [&](bool isThere, const char* right, const char* missing, const char* unwanted) {
        return isThere == isWanted ? IntegrationTestResult{right, Result::Succeeded}
               : isWanted          ? IntegrationTestResult{missing, Result::Warning}
                                   : IntegrationTestResult{unwanted, Result::Failed};
    };
    IntegrationTestReport report{
        {name, Result::Succeeded},
        judge(IsEnabled("advertising_id"), "Advertising ID setting is set correctly in Generator settings",
              "It is recommended to enable Advertising ID in Generator settings for Halvanta games",
              "Advertising ID setting should be disabled in Generator settings"),
        judge(NativeTools::Instance().ContainsDataInPackage("com.google.android.gms.permission.AD_ID"),
              "AD_ID permission is set correctly in Android Manifest settings",
              "It is recommended to add AD_ID permission in Android Manifest for Halvanta games",
              "AD_ID permission should not be present in Android Manifest")};
    // Takes the worst of the rows, warnings included, unlike the test above. This relies on the
    // order of the enum's values: Succeeded, Warning, Failed.
    report.front().result = std::ranges::max(report, {}, &IntegrationTestResult::result).result;
    return report;
}

Result AdNetworkTest::CheckIfPackagesInitialised() {
    // Asked first, because with the ads disabled a missing service is no fault of this network.
    if (AdServices::GetState() == AdServices::State::Disabled) {
        return Result::Warning;
    }
    // One ad whose service has this id and is enabled is enough. An ad may have no service, hence
    // the check before its id is read.
    const bool isServing = std::ranges::any_of(AdServices::UniqueAds(), [&](const auto& ad) {
        return ad->adService && ad->adService->serviceId == networkId &&
               ad->adService->GetState() == AdService::State::Enabled;
    });
    return isServing ? Result::Succeeded : Result::Failed;
}

// Based on AdNetworkTest directly, so the key check below does not apply to it.
VarnAdsTest::VarnAdsTest()
    : AdNetworkTest("Varn Ads", SERVICE_VARNADS, {"Varnholt.Ads.VarnAdsWrapper", "Varnholt.Ads.VarnAds"}) {}

Result AdNetworkWithKeyTest::CheckIfConfigsWereLoaded() {
    // Either key will do; a record with both empty is passed over in favour of a later one.
    const auto* settings = FindSettings(networkId, [](const AppConfigAdNetworkSettings& each) {
        return !each.key1.empty() || !each.key1NoComp.empty();
    });
    if (!settings) {
        return Result::Failed;
    }
    // Keeps one or two keys, never none, since the search above asked for at least one.
    std::ranges::copy_if(std::array{settings->key1, settings->key1NoComp}, std::back_inserter(networkIds),
                         [](const std::string& key) { return !key.empty(); });
    return Result::Succeeded;
}

KidozTest::KidozTest()
    : AdNetworkWithKeyTest("Kidoz", SERVICE_KIDOZ, {"Varnholt.KidozWrapper", "KidozSDK.Kidoz"}) {}

SuperAwesomeTest::SuperAwesomeTest()
    : AdNetworkWithKeyTest("Super Awesome", SERVICE_SUPER_AWESOME,
                           {"Varnholt.SuperAwesomeWrapper", "tv.superawesome.sdk.publisher.AwesomeAds"}) {}

IronSourceTest::IronSourceTest()
    : AdNetworkTest("Iron Source", SERVICE_IRONSOURCE, {"Varnholt.IronSourceWrapper"}) {
    scriptingDefineSymbols = {"GEN_IRONSOURCE_MEDIATION_ADMOB", "GEN_IRONSOURCE_MEDIATION_UNITY_ADS",
                              "GEN_IRONSOURCE_MEDIATION_VUNGLE"};
}

Result IronSourceTest::CheckIfScriptingSymbolsWereAdded() {
    constexpr std::pair<const char*, const char*> SYMBOLS[] = {
        {"ironsource_mediation_admob", "GEN_IRONSOURCE_MEDIATION_ADMOB"},
        {"ironsource_mediation_unity_ads", "GEN_IRONSOURCE_MEDIATION_UNITY_ADS"},
        {"ironsource_mediation_vungle", "GEN_IRONSOURCE_MEDIATION_VUNGLE"},
        {"ironsource_mediation_inmobi", "GEN_IRONSOURCE_MEDIATION_INMOBI"},
        {"ironsource_mediation_facebook", "GEN_IRONSOURCE_MEDIATION_FACEBOOK"},
        {"ironsource_mediation_superawesome", "GEN_IRONSOURCE_MEDIATION_SUPERAWESOME"},
        {"ironsource_mediation_applovin", "GEN_IRONSOURCE_MEDIATION_APPLOVIN"},
        {"ironsource_mediation_loopme", "GEN_IRONSOURCE_MEDIATION_LOOPME"},
        {"ironsource_mediation_chartboost", "GEN_IRONSOURCE_MEDIATION_CHARTBOOST"},
    };
    // Rebuilt at each run, so that repeated tests do not pile up symbols. Only switched-on
    // arguments add theirs: with just "ironsource_mediation_vungle" enabled, the list holds one
    // symbol. A further network needs its own row in the table.
    neededScriptingSymbols.clear();
    for (const auto& [argument, symbol] : SYMBOLS) {
        if (IsEnabled(argument)) {
            neededScriptingSymbols.emplace_back(symbol);
        }
    }
    return Contains(GetScriptingSymbolsResults(), Result::Failed) ? Result::Failed : Result::Succeeded;
}

Result IronSourceTest::CheckIfConfigsWereLoaded() {
    // Takes the network's first record even if its keys are empty, so that the messages below can
    // show which ones are missing.
    const auto* settings = FindSettings(networkId, [](const auto&) { return true; });
    if (!settings) {
        networkIds = {"Ad network data is missing from app config."};
        return Result::Failed;
    }
    using Keys = std::array<std::string, 3>;
    // The order in both arrays must match NAMES, which labels the keys by index.
    const Keys forKids{settings->key1, settings->key2, settings->key3};
    const Keys forOthers{settings->key1NoComp, settings->key2NoComp, settings->key3NoComp};
    const auto tell = [&](const std::string& whose, const Keys& keys) {
        constexpr const char* NAMES[] = {
            "App key: ", "Interstitial Placement ID: ", "Rewarded Placement ID: "};
        for (size_t i = 0; i < keys.size(); ++i) {
            networkIds.push_back(whose + NAMES[i] + keys[i]);
        }
    };
    // One set has to be complete; two keys from one and the third from the other do not pass. The
    // first complete set wins, so forOthers is not listed if forKids is full.
    for (const Keys& keys : {forKids, forOthers}) {
        if (std::ranges::none_of(keys, &std::string::empty)) {
            tell("", keys);
            return Result::Succeeded;
        }
    }
    // The message is followed by all six keys, each with its label, so an empty one shows as a
    // label with nothing behind it.
    networkIds = {"Keys are missing from app config!"};
    tell("Kids ", forKids);
    tell("Non kids ", forOthers);
    return Result::Failed;
}

}  // namespace Varnholt
