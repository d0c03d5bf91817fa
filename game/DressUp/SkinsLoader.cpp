/*
 * Loads one skin for the pet chosen in the shared temporary data, and clears that choice on
 * unloading. The choice has to be set before LoadSkins runs, since its value is taken
 * unconditionally.
 */
#include "game/DressUp/SkinsLoader.h"

#include "game/Utils/TempDataManager.h"

namespace DressUp {

void SkinsLoader::LoadSkins() {
    const Utils::CharacterMetadata& pet =
        Utils::TempDataManager::Instance().selectedActivityCharacter.value();
    auto& skins = SkinManagement::DressUpSkinsManager::Of(pet.characterType);
    skins.TextureLoader().LoadSkins({skins.GetAnySkin(pet)});
}

void SkinsLoader::UnloadSkins(Shared::Scene) {
    Utils::TempDataManager::Instance().selectedActivityCharacter.reset();
}

}  // namespace DressUp
