/*
 * Keeps one delivery for each bundle name in a shared map and lets all who ask for that name wait
 * on it. Load joins a delivery or starts one with AssetPacks, and Finish opens the bundle or
 * removes the entry before it tells those who wait. UnloadAsset may take an entry out at any time,
 * so a late answer is first checked against the map. The queries read the same map and start
 * nothing.
 */
#include "framework/AssetDelivery/AssetDelivery.h"

#include <unordered_map>

#include "engine/base/Event.h"
#include "framework/AssetDelivery/AssetPacks.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt::AssetDelivery {

using engine::Bundle;
using engine::Callback;
using engine::FOREVER;

namespace {

/// A bundle that was asked for.
struct Delivery {
    std::shared_ptr<Bundle> bundle;  // none while it is on its way
    engine::Event<void(bool isOpen)> Finished;
};

// A name without an entry was never asked for, failed or was unloaded. An entry without a bundle
// is on its way, and one with a bundle is open.
std::unordered_map<std::string, std::shared_ptr<Delivery>> deliveries;

std::shared_ptr<Delivery> Find(const std::string& name) {
    const auto found = deliveries.find(name);
    return found == deliveries.end() ? nullptr : found->second;
}

std::shared_ptr<Bundle> FindOpen(const std::string& name) {
    const auto delivery = Find(name);
    return delivery ? delivery->bundle : nullptr;
}

void LogCall(const char* operation, const std::string& name) {
    if (isLoggingEnabled) {
        VarnLogger::Log(fmt::format("AssetDelivery::{}, {}", operation, name));
    }
}

void Finish(const std::string& name, const std::shared_ptr<Delivery>& delivery, bool isThere) {
    // Compares the delivery itself and not just the name: after an unload and a new request the
    // name is there again, but the old answer must not settle the new delivery.
    if (Find(name) != delivery) {
        return;  // unloaded meanwhile
    }
    if (isThere) {
        // Set before the event is raised, since GetAssetBundle looks the bundle up again from its
        // callback.
        delivery->bundle = std::make_shared<Bundle>(name);
    } else {
        // Removed before the event is raised, so that a listener who asks again starts a new load
        // instead of joining the failed one.
        deliveries.erase(name);
    }
    // The listeners are moved out first, so each is told once and the event that is being raised
    // is no longer part of the delivery.
    std::exchange(delivery->Finished, {}).Raise(isThere);
}

void Load(const std::string& name, Callback<void(bool)> whenDone) {
    const auto known = Find(name);
    if (known && known->bundle) {
        whenDone(true);
        return;
    }
    const auto delivery = known ? known : std::make_shared<Delivery>();
    delivery->Finished.Subscribe(FOREVER, std::move(whenDone));
    if (!known) {
        // Entered before the request goes out, because Finish ignores a delivery that is not in
        // the map.
        deliveries[name] = delivery;
        const auto finish = [name, delivery](bool isThere) { Finish(name, delivery, isThere); };
        // A request that fails at once is settled like a failed download, which tells the caller
        // and clears the way for another try.
        if (!engine::Guard([&] { AssetPacks::Instance().Retrieve(name, {FOREVER, finish}); })) {
            finish(false);
        }
    }
}

}  // namespace

void GetAssetBundle(const std::string& name, Callback<void(std::shared_ptr<Bundle>)> whenDone) {
    LogCall("GetAssetBundle", name);
    if (!name.empty()) {
        // Ignores the flag and looks the bundle up anew: if an earlier listener has unloaded it
        // meanwhile, this one gets none.
        Load(name, {FOREVER, [name, whenDone](bool) { whenDone(FindOpen(name)); }});
    }
}

void PreloadAsset(const std::string& name, Callback<void(bool)> whenDone) {
    LogCall("PreloadAsset", name);
    Load(name, std::move(whenDone));
}

void UnloadAsset(const std::string& name) {
    LogCall("UnloadAsset", name);
    if (const auto delivery = Find(name)) {
        // Gives up only the map's share of the bundle; whoever still holds the pointer keeps it
        // alive.
        deliveries.erase(name);
        std::exchange(delivery->Finished, {}).Raise(false);
    }
}

bool IsLoading(const std::string& name) {
    LogCall("IsLoading", name);
    return Find(name) && !FindOpen(name);
}

float GetDownloadProgress(const std::string& name) {
    LogCall("GetDownloadProgress", name);
    if (FindOpen(name)) {
        return 1;
    }
    float progress = 0;
    if (Find(name)) {
        // If the packs fail to answer, progress stays at 0.
        engine::Guard([&] { progress = AssetPacks::Instance().DownloadProgress(name); });
    }
    return progress;
}

bool Loaded(const std::string& name) {
    LogCall("Loaded", name);
    return GetDownloadProgress(name) >= 1;
}

void CheckIfAvailableLocally(const std::string& name, Callback<void(bool)> whenDone) {
    LogCall("CheckIfAvailableLocally", name);
    // A bundle that is on its way counts as not there, without asking the packs. They are asked
    // only about names without an entry.
    whenDone(Find(name) ? FindOpen(name) != nullptr : AssetPacks::Instance().IsDownloaded(name));
}

}  // namespace Varnholt::AssetDelivery
