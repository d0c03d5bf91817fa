#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/content/Assets.h"

namespace engine {

/// A folder of the content that is opened as a whole: content/bundles/NAME. Its assets are asked for by their
/// file names alone, which are unique within a bundle. Whoever got an asset keeps it, also when the bundle is
/// closed.
class Bundle {
public:
    /// Whether there is such a bundle.
    static bool Exists(const std::string& name);

    explicit Bundle(std::string name);

    const std::string& Name() const { return name; }

    /// None when the bundle has no asset of this name and kind. One that is there but wrong is logged.
    template <class T>
    AssetRef<T> Load(const std::string& assetName) {
        const std::string path = FindPath(assetName, T::ENDING);
        return path.empty() ? nullptr : Hold(Assets::Load<T>(path));
    }

private:
    std::string FindPath(const std::string& assetName, std::string_view ending) const;

    template <class T>
    AssetRef<T> Hold(AssetRef<T> asset) {
        held.push_back(asset);
        return asset;
    }

    std::string name;
    std::vector<std::string> files;
    std::vector<std::shared_ptr<Asset>> held;
};

}  // namespace engine
