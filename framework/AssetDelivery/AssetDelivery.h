#pragma once

#include <memory>
#include <string>

#include "engine/base/Callback.h"
#include "engine/content/Bundle.h"

/// Fetches bundles of content from wherever the platform keeps them. All who ask for a bundle while it is on
/// its way share one load, and one that failed is fetched anew the next time. Main thread only.
namespace Varnholt::AssetDelivery {

/// Whether every call leaves a line in the log.
inline bool isLoggingEnabled = false;

/// Hands over the open bundle, or none when it could not be had. A bundle that is open comes within the call;
/// an empty name is passed over.
void GetAssetBundle(const std::string& name,
                    engine::Callback<void(std::shared_ptr<engine::Bundle> bundle)> whenDone);
/// Opens the bundle for those who will ask later.
void PreloadAsset(const std::string& name, engine::Callback<void(bool isOpen)> whenDone = {});
/// Closes the bundle. Those who are still waiting for it are told that it failed.
void UnloadAsset(const std::string& name);

bool IsLoading(const std::string& name);
/// From 0 to 1; 0 for a bundle that nobody has asked for.
float GetDownloadProgress(const std::string& name);
/// Whether the whole bundle has come.
bool Loaded(const std::string& name);
/// Answers within the call whether the bundle could be opened without a download.
void CheckIfAvailableLocally(const std::string& name, engine::Callback<void(bool isThere)> whenDone);

}  // namespace Varnholt::AssetDelivery
