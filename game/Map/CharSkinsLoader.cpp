/*
 * Loads the default adult skins of every pet type with at least one adult, gathered over all
 * areas. On leaving, it goes through all skin managers, not just the adult one, and hands each the
 * default skins for the pets of the next area.
 */
#include "game/Map/CharSkinsLoader.h"

#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/Data/SkinNames.h"
#include "game/Utils/EnumConverter.h"

namespace Map {

namespace {

using Pombits = std::vector<Enums::PombitType>;

SavedData::SavedDataManager& Saved() {
    return SavedData::SavedDataManager::Instance();
}

}  // namespace

void CharSkinsLoader::LoadSkins() {
    Pombits known;
    for (const auto& area : engine::EnumMembers<Enums::HubAreaType>()) {
        const SavedData::CharsSavedDataManagerBase& pets = Saved().CharsData(area.value);
        // The count of adults decides, so an area without grown pets adds nothing.
        std::ranges::copy_if(pets.AreaPombits(), std::back_inserter(known),
                             [&](Enums::PombitType kind) { return pets.Adults().Get(kind) > 0; });
    }
    auto& skins = SkinManagement::DressUpSkinsManager::Of(Enums::CharType::Adult);
    skins.TextureLoader().LoadSkins(skins.GetDefaultSkins(known));
}

void CharSkinsLoader::UnloadSkins(Shared::Scene sceneToLoad) {
    // A scene that belongs to no area falls back to the player's current one.
    const Enums::HubAreaType area =
        Utils::HubFromScene(sceneToLoad).value_or(Saved().PlayerData().CurrentArea());
    const Pombits& pombits = Saved().CharsData(area).AreaPombits();
    for (SkinManagement::CharSkinsManager* skins : AllManagers()) {
        skins->TextureLoader().Clear(skins->GetDefaultSkins(pombits));
    }
}

}  // namespace Map
