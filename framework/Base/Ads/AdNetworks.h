#pragma once

#include <functional>
#include <vector>

namespace Varnholt {

class AdService;
struct AppConfigAdNetwork;

/// The ad networks of this build: adapters register before the first scene, and those that the configuration
/// names are started.
class AdNetworks {
public:
    void Register(AdService& service) { registered.push_back(&service); }

    /// Gives all of them what the configuration says, and starts those that are new. One that cannot start is
    /// left out.
    void Start();
    /// For one that has started by itself. Its record in the configuration counts for it too.
    void Add(AdService& service) { services.push_back(&service); }

    /// Those that have started, in that order.
    const std::vector<AdService*>& Services() const { return services; }

private:
    void Start(const AppConfigAdNetwork& network);
    AdService* Find(int networkId) const;

    std::vector<AdService*> registered;
    std::vector<AdService*> services;
};

/// What a network does wrong is no fault of the game: it is told to the log, in the words "Failed to" and the
/// deed, and the answer is false.
bool TryWithNetwork(const AdService& service, const char* deed, const std::function<bool()>& call);

}  // namespace Varnholt
