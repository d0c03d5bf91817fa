#include "game/Map/CharSkinsLoader.h"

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
    Pombits all;
    for (const auto& area : engine::EnumMembers<Enums::HubAreaType>()) {
        const Pombits& pombits = Saved().CharsData(area.value).AreaPombits();
        all.insert(all.end(), pombits.begin(), pombits.end());
    }
    for (SkinManagement::CharSkinsManager* skins : AllManagers()) {
        skins->TextureLoader().LoadSkins(skins->GetDefaultSkins(all));
    }
}

void CharSkinsLoader::UnloadSkins(Shared::Scene sceneToLoad) {
    const Enums::HubAreaType area =
        Utils::HubFromScene(sceneToLoad).value_or(Saved().PlayerData().CurrentArea());
    const Pombits& pombits = Saved().CharsData(area).AreaPombits();
    for (SkinManagement::CharSkinsManager* skins : AllManagers()) {
        skins->TextureLoader().Clear(skins->GetDefaultSkins(pombits));
    }
}

}  // namespace Map
