/*
 * Turns the configured ad entries into places and shared ad units, ties the units to the running
 * networks, and picks which entries of a place to show. A reading first rebuilds both lists,
 * taking over units from the previous one; then Bind hands each unit to its adapter and drops
 * those without one. IsReady and Select apply the same test to the result, but Select also uses up
 * the network preferences in priorities, which outlast the readings.
 */
#include "framework/Base/Ads/AdPlacements.h"

#include <algorithm>
#include <utility>

#include "framework/Base/Ads/AdService.h"
#include "framework/Base/AppConfig.h"

namespace Varnholt {

namespace {

bool IsTypeEnabled(const std::string& type) {
    const AppConfigSettings& settings = AppConfig::Settings();
    if (type == AdData::TYPE_VIDEO) {
        return settings.rewardedAdsEnabled;
    }
    const bool isInterstitial = type == AdData::TYPE_INTERSTITIAL ||
                                type == AdData::TYPE_INTERSTITIAL_VIDEO || type == AdData::TYPE_STATIC;
    return !isInterstitial || settings.interstitialAdsEnabled;
}

// Needs a bound unit, since adService is dereferenced; Bind removes the places that have none. A
// network that is showing an ad is not Enabled, so it is refused as well.
bool CanShowNow(const AdLocation& location) {
    return IsTypeEnabled(location.ad->type) && location.ad->IsReady() &&
           location.ad->adService->GetState() == AdService::State::Enabled;
}

}  // namespace

std::shared_ptr<AdData> AdPlacements::FindOrMake(const AppConfigAd& entry) {
    // Units of this reading come first, so that places with the same network, key and type share
    // one. Those of the last reading follow, and keep the ad they have loaded.
    for (const auto* list : {&uniqueAds, &formerAds}) {
        const auto found = std::ranges::find_if(*list, [&](const std::shared_ptr<AdData>& each) {
            return each->adNetworkId == entry.adNetworkId && each->key == entry.key &&
                   each->type == entry.type;
        });
        if (found != list->end()) {
            return *found;
        }
    }
    auto made = std::make_shared<AdData>();
    made->adNetworkId = entry.adNetworkId;
    made->key = entry.key;
    made->keyNoComp = entry.keyNoComp;
    made->type = entry.type;
    return made;
}

void AdPlacements::ReadLocations() {
    // Copied at the first reading only: PutPreferredFirst erases preferences as they are used, and
    // a fresh copy would bring them back.
    if (!priorities) {
        priorities = AppConfig::Settings().adPriorities;
    }
    formerAds = std::exchange(uniqueAds, {});
    locations.clear();
    for (const AppConfigLocation& place : AppConfig::Ads()) {
        for (const AppConfigAd& entry : place.ad) {
            if (!entry.enabled) {
                continue;
            }
            const std::shared_ptr<AdData> ad = FindOrMake(entry);
            if (std::ranges::find(uniqueAds, ad) == uniqueAds.end()) {
                uniqueAds.push_back(ad);
            }
            locations.push_back(std::make_shared<AdLocation>(
                AdLocation{place.keyword, place.locationId, entry.campaignId, entry.adId, entry.priority,
                           static_cast<double>(entry.fillRate), ad}));
            // When several places share a unit, the last of them is the one that stays here.
            ad->adLocation = locations.back();
        }
    }
    formerAds.clear();
}

void AdPlacements::Bind(const std::vector<AdService*>& services) {
    for (AdService* each : services) {
        each->ads.clear();
    }
    for (std::shared_ptr<AdData>& each : uniqueAds) {
        const auto service = std::ranges::find(services, each->adNetworkId, &AdService::serviceId);
        if (service == services.end()) {
            // A unit taken over from the last reading may still point to a network that is not in
            // services now. Null marks it, and its places, for removal below.
            each->adService = nullptr;
            continue;
        }
        each->SetAdService(**service);
        (*service)->ads.push_back(each);
    }
    std::erase_if(uniqueAds, [](const auto& each) { return !each->adService; });
    std::erase_if(locations, [](const auto& each) { return !each->ad->adService; });
}

void AdPlacements::Read(const std::vector<AdService*>& services) {
    ReadLocations();
    Bind(services);
}

void AdPlacements::ReadForTests(AdService& service) {
    // Emptied first, so that ReadLocations finds no former units to take over.
    uniqueAds.clear();
    ReadLocations();
    std::vector<std::shared_ptr<AdData>> firstOfType;
    for (const std::shared_ptr<AdLocation>& each : locations) {
        const auto first = std::ranges::find(firstOfType, each->ad->type, &AdData::type);
        if (first == firstOfType.end()) {
            firstOfType.push_back(each->ad);
        } else {
            // Places of the types video, banner and video end up with two units: the third place
            // is turned over to the unit of the first.
            each->ad = *first;
        }
    }
    uniqueAds = std::move(firstOfType);
    service.ads = uniqueAds;
    for (const std::shared_ptr<AdData>& each : uniqueAds) {
        each->SetAdService(service);
    }
}

bool AdPlacements::IsReady(const std::string& keyword) const {
    return std::ranges::any_of(
        locations, [&](const auto& each) { return each->keyword == keyword && CanShowNow(*each); });
}

std::vector<std::shared_ptr<AdLocation>> AdPlacements::Select(const std::string& keyword) {
    std::vector<std::shared_ptr<AdLocation>> candidates;
    std::ranges::copy_if(locations, std::back_inserter(candidates),
                         [&](const auto& each) { return each->keyword == keyword && CanShowNow(*each); });
    if (candidates.size() > 1) {
        // Lower numbers come first, and equal ones keep the configuration's order.
        std::ranges::stable_sort(candidates, {}, &AdLocation::priority);
        PutPreferredFirst(candidates);
    }
    return candidates;
}

void AdPlacements::PutPreferredFirst(std::vector<std::shared_ptr<AdLocation>>& candidates) {
    // A later entry of the same type replaces an earlier one.
    const auto entry = std::find_if(priorities->rbegin(), priorities->rend(), [&](const auto& each) {
        return each.type == candidates.front()->ad->type;
    });
    if (entry == priorities->rend()) {
        return;
    }
    // A preferred network that has no candidate this time stays in the list for a later call.
    for (auto network = entry->adNetworks.begin(); network != entry->adNetworks.end(); ++network) {
        const auto preferred = std::ranges::find_if(
            candidates, [&](const auto& each) { return each->ad->adNetworkId == *network; });
        if (preferred != candidates.end()) {
            // Erasing invalidates the loop's iterator, so the method has to return in this branch.
            // The swap sends the former first to the preferred one's place: A, B, C with C
            // preferred becomes C, B, A.
            entry->adNetworks.erase(network);
            std::iter_swap(preferred, candidates.begin());
            return;
        }
    }
}

}  // namespace Varnholt
