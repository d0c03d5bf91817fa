/*
 * Loads the default skins for the adults, the blobs and the capsules with one shared helper, and
 * drops loaded textures when the next scene has no use for them.
 */
#include "game/ClawMinigame/CharSkinsLoader.h"

#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/Data/SkinNames.h"

namespace ClawMinigame {

using Enums::CharType;
using SkinManagement::CharSkinsManager;
using SkinManagement::DressUpSkinsManager;

void CharSkinsLoader::LoadSkins() {
    const auto load = [](CharSkinsManager& skins, const std::vector<Enums::PombitType>& kinds) {
        skins.TextureLoader().LoadSkins(skins.GetDefaultSkins(kinds));
    };
    load(DressUpSkinsManager::Of(CharType::Adult), Shared::ClawGameAdultSkins());
    load(DressUpSkinsManager::Of(CharType::Blob), Shared::ClawGameBlobSkins());
    // Unlike the two lists above, these kinds come from the saved data, which has to be ready
    // before this runs.
    load(CharSkinsManager::Capsules(), SavedData::SavedDataManager::Instance().CharsData().AreaPombits());
}

void CharSkinsLoader::UnloadSkins(Shared::Scene sceneToLoad) {
    // Reloading the machine or going to the map keeps the textures.
    if (sceneToLoad != Shared::Scene::ClawMinigame && sceneToLoad != Shared::Scene::Map) {
        for (CharSkinsManager* each : AllManagers()) {
            each->TextureLoader().Clear();
        }
    }
}

}  // namespace ClawMinigame
