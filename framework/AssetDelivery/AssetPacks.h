#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "framework/Base/Replaceable.h"

namespace Varnholt {

/// The store's service that brings content after the installation, in one pack for each bundle and named like
/// it. A build for a store derives from this and registers itself; without one the bundles in the content
/// folder are the packs.
class AssetPacks : public Replaceable<AssetPacks> {
public:
    virtual ~AssetPacks() = default;

    /// Answers on the main thread, never within the call, and in the order of the requests.
    virtual void Retrieve(const std::string& name, engine::Callback<void(bool isThere)> whenDone);
    /// How much of a pack that is on its way has come, from 0 to 1.
    virtual float DownloadProgress(const std::string& name) const;
    virtual bool IsDownloaded(const std::string& name) const;
};

}  // namespace Varnholt
