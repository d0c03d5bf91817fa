#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/Base/Ads/AdData.h"
#include "framework/Base/Ads/AdLocation.h"
#include "framework/Base/AppConfigData.h"

namespace Varnholt {

class AdService;

/// The places that the configuration lists, and the ad units behind them. Made anew at each reading; a unit
/// that is still wanted from the same network stays what it is, with the ad that it has ready.
class AdPlacements {
public:
    const std::vector<std::shared_ptr<AdLocation>>& Locations() const { return locations; }
    /// One for each network, key and type.
    const std::vector<std::shared_ptr<AdData>>& UniqueAds() const { return uniqueAds; }

    /// Each unit goes to the network that the configuration names. Those of others fall away, with their
    /// places.
    void Read(const std::vector<AdService*>& services);
    /// One unit for each type, all of them from this service, serves every place.
    void ReadForTests(AdService& service);

    /// Whether any entry of this place could show an ad now.
    bool IsReady(const std::string& keyword) const;
    /// The entries that could, the first choice first. A network that the configuration prefers for the type
    /// of ad is the first choice once.
    std::vector<std::shared_ptr<AdLocation>> Select(const std::string& keyword);

private:
    void ReadLocations();
    std::shared_ptr<AdData> FindOrMake(const AppConfigAd& entry);
    void Bind(const std::vector<AdService*>& services);
    void PutPreferredFirst(std::vector<std::shared_ptr<AdLocation>>& candidates);

    std::vector<std::shared_ptr<AdLocation>> locations;
    std::vector<std::shared_ptr<AdData>> uniqueAds;
    std::vector<std::shared_ptr<AdData>> formerAds;  // of the last reading, while the next one goes on
    std::optional<std::vector<AppConfigAdPriorities>> priorities;  // used up in the course of the run
};

}  // namespace Varnholt
