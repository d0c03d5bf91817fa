#include "game/SkinManagement/CharSkinsLoaderBase.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/EnumConverter.h"
#include "game/Utils/TempDataManager.h"

namespace SkinManagement {

namespace {

// In an area, all pets and their clothes lie on one page, so that they are drawn in one go.
void UsePageOf(Shared::Scene scene) {
    auto area = Utils::HubFromScene(scene);
    if (scene == Shared::Scene::DressUp) {
        area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    }
    const std::string page = area ? "pages/pets_" + engine::NameOf(*area) : "";
    for (const CharType form : {CharType::Adult, CharType::Blob}) {
        DressUpSkinsManager::Of(form).TextureLoader().UsePage(page);
    }
}

}  // namespace

std::array<CharSkinsManager*, 3> CharSkinsLoaderBase::AllManagers() {
    return {&DressUpSkinsManager::Of(CharType::Adult), &DressUpSkinsManager::Of(CharType::Blob),
            &CharSkinsManager::Capsules()};
}

void CharSkinsLoaderBase::OnCreated() {
    AllManagers();  // they take over the pictures before anybody is drawn
}

void CharSkinsLoaderBase::Initialize() {
    UsePageOf(Utils::TempDataManager::Instance().currentScene);
    for (CharSkinsManager* manager : AllManagers()) {
        manager->TextureLoader().isAutoTextureRequestEnabled = true;
    }
    LoadSkins();
}

void CharSkinsLoaderBase::HandleSkinsOnSceneChange(Shared::Scene sceneToLoad) {
    for (CharSkinsManager* manager : AllManagers()) {
        manager->TextureLoader().isAutoTextureRequestEnabled = false;
        manager->ClearCustomSkins();
    }
    UnloadSkins(sceneToLoad);
    UsePageOf(sceneToLoad);
}

}  // namespace SkinManagement
