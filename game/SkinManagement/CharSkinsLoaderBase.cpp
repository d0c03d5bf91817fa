#include "game/SkinManagement/CharSkinsLoaderBase.h"

namespace SkinManagement {

std::array<CharSkinsManager*, 3> CharSkinsLoaderBase::AllManagers() {
    return {&DressUpSkinsManager::Of(CharType::Adult), &DressUpSkinsManager::Of(CharType::Blob),
            &CharSkinsManager::Capsules()};
}

void CharSkinsLoaderBase::OnCreated() {
    AllManagers();  // they take over the pictures before anybody is drawn
}

void CharSkinsLoaderBase::Initialize() {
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
}

}  // namespace SkinManagement
