#include "game/Intro/SkinsLoader.h"

#include "game/Shared/Data/SkinNames.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"

namespace Intro {

using Enums::CharType;
using SkinManagement::DressUpSkinsManager;

void SkinsLoader::LoadSkins() {
    const auto load = [](CharType form, const std::vector<Enums::PombitType>& kinds) {
        DressUpSkinsManager& skins = DressUpSkinsManager::Of(form);
        skins.TextureLoader().LoadSkins(skins.GetAllLoadedSkins(kinds));
    };
    load(CharType::Adult, Shared::IntroSceneAdultSkins());
    load(CharType::Blob, Shared::IntroSceneBlobSkins());
}

void SkinsLoader::UnloadSkins(Shared::Scene) {
    DressUpSkinsManager::Of(CharType::Adult).TextureLoader().Clear();
    DressUpSkinsManager::Of(CharType::Blob).TextureLoader().Clear();
}

}  // namespace Intro
