#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/content/Bundle.h"
#include "engine/content/Template.h"
#include "engine/objects/Component.h"
#include "game/AssetBundles/AssetBundleSceneMapper.h"

namespace AssetBundles {

/// Owns the game's open bundles: the permanent ones for the whole run, the others as long as their scene. The
/// first one that is made stays when the scene changes; later copies destroy themselves.
class AssetBundleLoader : public engine::Component {
public:
    /// Throws before the first scene that has one.
    static AssetBundleLoader& Instance();

    /// Whether every permanent bundle has answered, if only to say that it is not there.
    bool HasInitialized() const { return hasInitialized; }

    /// Opens the bundles of the run's current scene and calls back when all are there. Those that fail are
    /// asked for again until they come, since the player would wait behind the loading screen for ever.
    void LoadBundlesForScene(engine::Callback<void()> whenLoaded);

    /// Closes all that are not permanent.
    void TryUnloadAllBundles();
    void UnloadAssetBundle(AssetBundleType type);

    /// None, with a warning, when the bundle is not open or has no such asset.
    template <class T>
    engine::AssetRef<T> LoadAssetFromBundle(const std::string& name, AssetBundleType type) {
        engine::Bundle* bundle = FindBundle(type);
        engine::AssetRef<T> asset = bundle ? bundle->Load<T>(name) : nullptr;
        if (!asset) {
            WarnAboutMissing(name, type);
        }
        return asset;
    }
    engine::AssetRef<engine::Template> LoadTemplateFromBundle(const std::string& name, AssetBundleType type) {
        return LoadAssetFromBundle<engine::Template>(name, type);
    }

    FIELDS(AssetBundleLoader, engine::Component, assetBundleMap)

protected:
    void OnCreated() override;

private:
    engine::Routine LoadUntilComplete(std::vector<AssetBundleType> types,
                                      engine::Callback<void()> whenLoaded);
    void Request(AssetBundleType type, engine::Callback<void()> whenAnswered);
    bool IsPermanent(AssetBundleType type) const;
    bool AreAllOpen(const std::vector<AssetBundleType>& types) const;
    engine::Bundle* FindBundle(AssetBundleType type);
    static void WarnAboutMissing(const std::string& name, AssetBundleType type);

    static inline engine::Ref<AssetBundleLoader> instance;

    engine::AssetRef<AssetBundleSceneMapper> assetBundleMap;
    engine::OrderedMap<AssetBundleType, std::shared_ptr<engine::Bundle>> loadedBundles;
    size_t answeredPermanentBundles = 0;
    bool hasInitialized = false;
};

}  // namespace AssetBundles
