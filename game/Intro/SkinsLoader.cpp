/*
 * Gathers the skins that the title needs, for adults and blobs separately, and gives each form's
 * texture loader one list. The list joins the loaded skins of the wanted kinds with the party
 * clothes, since IntroSceneAnimator puts those on later.
 */
#include "game/Intro/SkinsLoader.h"

#include "game/Shared/Data/SkinNames.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"

namespace Intro {

using Enums::CharType;
using SkinManagement::DressUpSkinsManager;

namespace {

// The pets of the title dress up as soon as they are there.
void AddPartyClothes(std::vector<std::shared_ptr<engine::Skin>>& skins,
                     const engine::SkeletonData& skeleton) {
    for (const auto& cloth : engine::EnumMembers<Enums::CharPartyCloth>()) {
        // A cloth that this skeleton doesn't have is passed over.
        if (auto skin = skeleton.FindSkin(Shared::GetPartyClothSkinName(cloth.value))) {
            skins.push_back(std::move(skin));
        }
    }
}

}  // namespace

void SkinsLoader::LoadSkins() {
    const auto load = [](CharType form, const std::vector<Enums::PombitType>& kinds) {
        DressUpSkinsManager& skins = DressUpSkinsManager::Of(form);
        // A list of its own, so the clothes added to it don't end up in the manager's.
        auto worn = skins.GetAllLoadedSkins(kinds);
        AddPartyClothes(worn, *skins.TextureLoader().Skeleton());
        skins.TextureLoader().LoadSkins(worn);
    };
    load(CharType::Adult, Shared::IntroSceneAdultSkins());
    load(CharType::Blob, Shared::IntroSceneBlobSkins());
}

// Both forms are cleared, whichever scene comes next.
void SkinsLoader::UnloadSkins(Shared::Scene) {
    DressUpSkinsManager::Of(CharType::Adult).TextureLoader().Clear();
    DressUpSkinsManager::Of(CharType::Blob).TextureLoader().Clear();
}

}  // namespace Intro
