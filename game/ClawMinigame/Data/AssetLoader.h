#pragma once

#include "game/ClawMinigame/Data/LevelData.h"
#include "game/ClawMinigame/Data/LevelVariation.h"
#include "game/ClawMinigame/Data/SpawnablesData.h"
#include "game/ClawMinigame/Interface/PanelSkinData.h"
#include "game/Enums/BuildPlatform.h"
#include "game/Sound/Data/Soundtracks.h"

/// The claw game's content of an area, from the bundles of its scene. What is missing is logged and gives
/// none.
namespace ClawMinigame::AssetLoader {

using Enums::BuildPlatform;
using Enums::HubAreaType;

/// A variant that nobody has made falls back to the default level.
engine::AssetRef<LevelData> LoadClawLevel(HubAreaType area, LevelVariation variation, BuildPlatform platform,
                                          std::optional<int> balanceTestVariant);
engine::AssetRef<SpawnablesData> LoadClawSpawnables(HubAreaType area);
engine::AssetRef<PanelSkinData> LoadClawUISkinData(HubAreaType area);
engine::AssetRef<engine::Template> LoadClawBackgroundObjects(HubAreaType area);
engine::AssetRef<Sound::ClawGameSoundtrackData> LoadSoundtrackData(HubAreaType area);

}  // namespace ClawMinigame::AssetLoader
