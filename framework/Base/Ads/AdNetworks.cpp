/*
 * Matches the configuration's network records with the adapters and gets those adapters running.
 * For each record Start looks up the adapter, hands it its settings and ad rate, and calls Init
 * only if it is not yet among the started ones, so the pass can be repeated after a new reading of
 * the configuration. These calls go through TryWithNetwork, which turns an exception into a log
 * line and false.
 */
#include "framework/Base/Ads/AdNetworks.h"

#include <algorithm>
#include <optional>

#include "engine/base/Strings.h"
#include "framework/Base/Ads/AdService.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/PrivacySettings.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

namespace {

// The rate of the player's country, else the one for all.
std::optional<AppConfigAdImpressionRate> FindImpressionRate(int serviceId) {
    // Kept aside instead of returned, because a row that names the country may still follow, and
    // it wins. With the rows "all" and then "AT", a player in AT gets the second.
    std::optional<AppConfigAdImpressionRate> forAll;
    const std::string country = engine::ToLower(AppConfig::Info().country);
    for (const auto& network : AppConfig::Settings().adRatesByAdNetwork) {
        if (network.adServiceId != serviceId) {
            continue;
        }
        for (const AppConfigAdImpressionRate& rate : network.ratesByCountry) {
            const std::string countries = engine::ToLower(rate.country);
            if (!countries.empty() && engine::ListHasItem(countries, country)) {
                return rate;
            }
            if (!forAll && countries == "all") {
                forAll = rate;
            }
        }
    }
    return forAll;
}

}  // namespace

void AdNetworks::Start() {
    for (const AppConfigAdNetwork& each : AppConfig::AdNetworks()) {
        Start(each);
    }
}

void AdNetworks::Start(const AppConfigAdNetwork& network) {
    AdService* service = Find(network.adNetworkId);
    const bool isPlayerOlder = PrivacySettings::Current().isAgeOverKidsProtectionLimit;
    if (!network.settings.enabled || !service || (isPlayerOlder && !network.settings.allowNoComp)) {
        return;
    }
    // An adapter that came in through Add counts as started too: it gets its data here, but no
    // Init.
    const bool hasStarted = std::ranges::find(services, service) != services.end();
    const auto start = [&] {
        // The data goes in before Init, which can then rely on the title, the limits and the test
        // mode.
        service->SetData(network);
        service->adImpressionRate = FindImpressionRate(network.adNetworkId);
        if (!hasStarted) {
            service->Init();
        }
        return true;
    };
    // An adapter whose Init threw stays out of services, so the next Start tries it again.
    if (TryWithNetwork(*service, "add", start) && !hasStarted) {
        services.push_back(service);
    }
}

AdService* AdNetworks::Find(int networkId) const {
    const auto sought = std::ranges::find(registered, networkId, &AdService::serviceId);
    if (sought != registered.end()) {
        return *sought;
    }
    // Searched from the back, so of two added adapters with the same ID the later one is found.
    const auto latest = std::find_if(services.rbegin(), services.rend(),
                                     [&](const AdService* each) { return each->serviceId == networkId; });
    return latest == services.rend() ? nullptr : *latest;
}

bool TryWithNetwork(const AdService& service, const char* deed, const std::function<bool()>& call) {
    try {
        return call();
    } catch (...) {
        VarnLogger::LogWarning(fmt::format("Failed to {} ad service ID: {} with error: {}", deed,
                                           service.title, engine::DescribeCurrentException()));
        return false;
    }
}

}  // namespace Varnholt
