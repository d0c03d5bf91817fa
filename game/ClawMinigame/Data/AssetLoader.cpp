/*
 * Turns an area and the kind of content into the name of an asset and asks the bundle for that
 * kind to load it. The names are put together from those of the enum values, so renaming an area,
 * a variation or a platform changes which asset is looked for. Only levels take more than one
 * step: with a test variant, its own asset is tried first and the default one after it.
 */
#include "game/ClawMinigame/Data/AssetLoader.h"

#include "game/AssetBundles/AssetBundleLoader.h"

namespace ClawMinigame {

using AssetBundles::AssetBundleLoader;
using AssetBundles::AssetBundleType;

namespace {

template <class Data>
engine::AssetRef<Data> Load(const std::string& name, AssetBundleType bundle) {
    return AssetBundleLoader::Instance().LoadAssetFromBundle<Data>(name, bundle);
}

}  // namespace

engine::AssetRef<LevelData> AssetLoader::LoadClawLevel(HubAreaType area, LevelVariation variation,
                                                       BuildPlatform platform,
                                                       std::optional<int> balanceTestVariant) {
    // AmazonKids plays the Android levels, so no level is looked up under its own name.
    const BuildPlatform store = platform == BuildPlatform::AmazonKids ? BuildPlatform::Android : platform;
    // For example, Beach, Normal and Android give "BeachLevelDataNormalAndroid", to which variant
    // 2 adds "_2".
    const std::string name =
        engine::NameOf(area) + "LevelData" + engine::NameOf(variation) + engine::NameOf(store);
    // This asks whether there is a number at all, so variant 0 is looked up like the others.
    if (balanceTestVariant) {
        const std::string variant = fmt::format("{}_{}", name, *balanceTestVariant);
        if (auto level = Load<LevelData>(variant, AssetBundleType::claw_game_spawnables)) {
            return level;
        }
        engine::LogError("The claw game has no level {}, so it plays the default one", variant);
    }
    return Load<LevelData>(name, AssetBundleType::claw_game_spawnables);
}

engine::AssetRef<SpawnablesData> AssetLoader::LoadClawSpawnables(HubAreaType area) {
    return Load<SpawnablesData>(engine::NameOf(area) + "SpawnablesData",
                                AssetBundleType::claw_game_spawnables);
}

engine::AssetRef<PanelSkinData> AssetLoader::LoadClawUISkinData(HubAreaType area) {
    return Load<PanelSkinData>(engine::NameOf(area) + "PanelSkinData", AssetBundleType::claw_game_ui);
}

engine::AssetRef<engine::Template> AssetLoader::LoadClawBackgroundObjects(HubAreaType area) {
    return Load<engine::Template>(engine::NameOf(area) + "LoadableBackgroundObjects",
                                  AssetBundleType::claw_game_backgrounds);
}

engine::AssetRef<Sound::ClawGameSoundtrackData> AssetLoader::LoadSoundtrackData(HubAreaType area) {
    return Load<Sound::ClawGameSoundtrackData>(engine::NameOf(area) + "ClawGameSoundtrackData",
                                               AssetBundleType::claw_game_soundtracks);
}

}  // namespace ClawMinigame
