/*
 * Opens each asset file once for as long as anybody holds the asset, and shares it among all who
 * ask. OpenFile looks in the store first and calls the given function only when nobody holds the
 * file. What is being opened forms a stack, since opening one asset may ask for others.
 */
#include "engine/content/Assets.h"

#include <algorithm>
#include <unordered_map>
#include <vector>

#include "engine/content/Preload.h"

namespace engine {

struct AssetStore {
    // Weak, so that the store keeps no asset alive. An entry outlasts its asset and then finds
    // none, until the file is opened again.
    std::unordered_map<std::string, std::weak_ptr<Asset>> known;
    std::vector<std::string> opening;  // each is named by the one before it

    static AssetStore& Instance() {
        // Never deleted, so it can still be used while other static objects are destroyed at exit.
        static auto* store = new AssetStore;
        return *store;
    }

    /// None when nobody holds it.
    std::shared_ptr<Asset> Find(const std::string& file) const {
        const auto found = known.find(file);
        return found == known.end() ? nullptr : found->second.lock();
    }

    std::shared_ptr<Asset> Open(const std::string& path, const std::string& file,
                                const std::function<std::shared_ptr<Asset>(const std::string&)>& open) {
        // If a names b and b names a, the stack is a, b when a is asked for again; without this
        // the two would open each other endlessly.
        if (std::ranges::find(opening, file) != opening.end()) {
            throw std::runtime_error(file + " names itself, directly or through others");
        }
        opening.push_back(file);
        std::shared_ptr<Asset> asset;
        try {
            asset = open(file);
        } catch (...) {
            // A name left behind by a failure would make the next try look like a circle.
            opening.pop_back();
            throw;
        }
        opening.pop_back();
        // Needs an asset, so the function has to throw when it fails and not return none.
        asset->path = path;
        // Known only once it has opened, so a failed file is tried anew at the next request.
        known[file] = asset;
        return asset;
    }
};

std::shared_ptr<Asset> Assets::OpenFile(
    const std::string& path, std::string_view ending,
    const std::function<std::shared_ptr<Asset>(const std::string&)>& open) {
    // The store goes by the name with its ending, while the asset's own path is without it.
    const std::string file = path + std::string(ending);
    AssetStore& store = AssetStore::Instance();
    const std::shared_ptr<Asset> asset = store.Find(file);
    return asset ? asset : store.Open(path, file, open);
}

std::shared_ptr<Asset> Assets::FindHeld(const std::string& file) {
    return AssetStore::Instance().Find(file);
}

std::vector<std::shared_ptr<Asset>> Assets::AllHeld() {
    std::vector<std::shared_ptr<Asset>> held;
    for (const auto& [file, known] : AssetStore::Instance().known) {
        // The list holds its assets, so none of them goes before the caller lets go of it.
        if (std::shared_ptr<Asset> asset = known.lock()) {
            held.push_back(std::move(asset));
        }
    }
    return held;
}

bool Assets::IsReady(const std::string& path, std::string_view ending) {
    const std::string file = path + std::string(ending);
    return FindHeld(file) || Preload::IsReady(file);
}

}  // namespace engine
