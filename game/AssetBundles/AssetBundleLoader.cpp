/*
 * Keeps one loader across scenes and records in loadedBundles what is open. The permanent bundles
 * are requested at creation; a scene's request covers these and its own, and repeats in a routine
 * until all are open. Request is the one place that fills the map, and FindBundle reads from it.
 * Unloading takes a bundle out of the map before it tells the delivery.
 */
#include "game/AssetBundles/AssetBundleLoader.h"

#include "framework/AssetDelivery/AssetDelivery.h"
#include "game/Utils/TempDataManager.h"

namespace AssetBundles {

namespace {

constexpr const char* TAG = "[ASSET BUNDLE LOADER]:";
constexpr float RETRY_DELAY = 1;

}  // namespace

AssetBundleLoader& AssetBundleLoader::Instance() {
    return *instance;
}

void AssetBundleLoader::OnCreated() {
    if (instance) {
        Owner().DestroyNow();
        return;
    }
    instance = this;
    for (AssetBundleType type : assetBundleMap->alwaysLoadedBundles) {
        Request(type, {this, [this] {
                           // A failed bundle counts too: with three permanent bundles the flag
                           // turns true at the third answer, whatever the answers were.
                           hasInitialized =
                               ++answeredPermanentBundles >= assetBundleMap->alwaysLoadedBundles.size();
                       }});
    }
    Owner().KeepAcrossScenes();
}

void AssetBundleLoader::LoadBundlesForScene(engine::Callback<void()> whenLoaded) {
    std::vector<AssetBundleType> types = assetBundleMap->alwaysLoadedBundles;  // perhaps still on their way
    std::ranges::copy(assetBundleMap->usedBundles.Get(Utils::TempDataManager::Instance().currentScene),
                      std::back_inserter(types));
    // With everything open the callback runs before this method returns, so the caller must be
    // ready for it by then.
    if (AreAllOpen(types)) {
        whenLoaded();
    } else {
        StartRoutine(LoadUntilComplete(types, std::move(whenLoaded)));
    }
}

engine::Routine AssetBundleLoader::LoadUntilComplete(std::vector<AssetBundleType> types,
                                                     engine::Callback<void()> whenLoaded) {
    while (whenLoaded) {  // until the scene that asks is gone
        // Each round has a counter of its own, which the callbacks share with the routine and keep
        // alive as long as they need it.
        const auto waiting = std::make_shared<size_t>(types.size());
        for (AssetBundleType type : types) {
            Request(type, {this, [waiting] { --*waiting; }});
        }
        while (*waiting > 0) {
            co_yield engine::NextFrame;
        }
        // The counter at zero only says that all have answered. Whether they opened has to be
        // looked up, and the next round gets an immediate answer for those that did.
        if (AreAllOpen(types)) {
            whenLoaded();
            co_return;
        }
        engine::LogError("{} Failed to load asset bundles for scene!", TAG);
        co_yield engine::RealSeconds(RETRY_DELAY);
    }
}

void AssetBundleLoader::Request(AssetBundleType type, engine::Callback<void()> whenAnswered) {
    if (loadedBundles.Contains(type)) {
        whenAnswered();
        return;
    }
    const auto take = [this, type, whenAnswered](const std::shared_ptr<engine::Bundle>& bundle) {
        if (bundle) {
            // A failure leaves no entry, which is how AreAllOpen notices it and a later Request
            // asks again.
            loadedBundles.Set(type, bundle);
        }
        whenAnswered();
    };
    Varnholt::AssetDelivery::GetAssetBundle(engine::NameOf(type), {this, take});
}

void AssetBundleLoader::TryUnloadAllBundles() {
    // Goes through a copy, because UnloadAssetBundle erases from loadedBundles and would disturb a
    // loop over it.
    const auto open = loadedBundles;
    for (const auto& [type, bundle] : open) {
        UnloadAssetBundle(type);
    }
}

void AssetBundleLoader::UnloadAssetBundle(AssetBundleType type) {
    // The permanent ones are ruled out first, since Erase would already have removed them from the
    // map.
    if (!IsPermanent(type) && loadedBundles.Erase(type)) {
        Varnholt::AssetDelivery::UnloadAsset(engine::NameOf(type));
    }
}

bool AssetBundleLoader::IsPermanent(AssetBundleType type) const {
    const std::vector<AssetBundleType>& permanent = assetBundleMap->alwaysLoadedBundles;
    return std::ranges::find(permanent, type) != permanent.end();
}

bool AssetBundleLoader::AreAllOpen(const std::vector<AssetBundleType>& types) const {
    return std::ranges::all_of(types, [&](AssetBundleType type) { return loadedBundles.Contains(type); });
}

engine::Bundle* AssetBundleLoader::FindBundle(AssetBundleType type) {
    // Until the flag is set even a bundle that is already open is not handed out.
    if (!hasInitialized) {
        engine::LogWarning(
            "{} Tried loading bundle asset before loader init (ignore if using device simulator).", TAG);
        return nullptr;
    }
    const auto* bundle = loadedBundles.Find(type);
    return bundle ? bundle->get() : nullptr;
}

void AssetBundleLoader::WarnAboutMissing(const std::string& name, AssetBundleType type) {
    engine::LogWarning("{} Asset {} not found in {}", TAG, name, engine::NameOf(type));
}

}  // namespace AssetBundles
