/*
 * Serves as the pack service without a store: a pack is there exactly when its bundle exists, and
 * nothing is ever downloaded.
 */
#include "framework/AssetDelivery/AssetPacks.h"

#include "engine/content/Bundle.h"
#include "engine/files/Workers.h"

namespace Varnholt {

void AssetPacks::Retrieve(const std::string& name, engine::Callback<void(bool isThere)> whenDone) {
    // The check runs in the posted task, so it sees the bundle as it is then.
    engine::Workers::PostToMainThread(
        {engine::FOREVER, [this, name, whenDone] { whenDone(IsDownloaded(name)); }});
}

float AssetPacks::DownloadProgress(const std::string&) const {
    return 0;
}

bool AssetPacks::IsDownloaded(const std::string& name) const {
    return engine::Bundle::Exists(name);
}

}  // namespace Varnholt
