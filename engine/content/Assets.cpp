#include "engine/content/Assets.h"

#include <unordered_map>

namespace engine {

struct AssetStore {
    std::unordered_map<std::string, std::weak_ptr<Asset>> known;

    static AssetStore& Instance() {
        static auto* store = new AssetStore;
        return *store;
    }

    static void SetPath(Asset& asset, const std::string& path) { asset.path = path; }
};

std::shared_ptr<Asset> Assets::OpenFile(const std::string& path, std::string_view ending,
                                        const std::function<std::shared_ptr<Asset>(const std::string&)>& open) {
    const std::string file = path + std::string(ending);
    auto& known = AssetStore::Instance().known;
    if (const auto found = known.find(file); found != known.end()) {
        if (std::shared_ptr<Asset> asset = found->second.lock()) {
            return asset;
        }
    }
    std::shared_ptr<Asset> asset = open(file);
    AssetStore::SetPath(*asset, path);
    known[file] = asset;
    return asset;
}

}  // namespace engine
