/*
 * Decides which skin textures of the pets are in memory for the hub. Loading takes the pets of the
 * current area for every skin manager; unloading looks at the next scene and clears all but the
 * skins that scene needs, form by form. The collection's extra adults are prepared and released
 * separately, both times from the same computed list.
 */
#include "game/HubArea/Chars/SkinsLoader.h"

#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/Data/SkinNames.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using Enums::CharType;
using Enums::PombitType;
using SkinManagement::CharSkinsManager;
using SkinManagement::DressUpSkinsManager;

namespace {

const std::vector<PombitType>& PetsOfThisArea() {
    return SavedData::SavedDataManager::Instance().CharsData().AreaPombits();
}

SkinManagement::Skins AdultsOfOtherAreas() {
    SkinManagement::Skins skins;
    for (const auto& area : engine::EnumMembers<Enums::HubAreaType>()) {
        // Areas are told apart by their lists of pets, so one whose list equals the current one is
        // left out. Otherwise releasing the others would also let go of skins the hub is showing.
        if (const auto& kinds = SavedData::AreaPombits(area.value); kinds != PetsOfThisArea()) {
            std::ranges::copy(DressUpSkinsManager::Of(CharType::Adult).GetDefaultSkins(kinds),
                              std::back_inserter(skins));
        }
    }
    return skins;
}

void KeepOnly(CharType form, const std::vector<PombitType>& kinds) {
    DressUpSkinsManager& skins = DressUpSkinsManager::Of(form);
    skins.TextureLoader().Clear(skins.GetDefaultSkins(kinds));
}

/// The one that is on its way to the dress-up room.
void KeepOnlyDressedPet() {
    const Utils::TempDataManager& data = Utils::TempDataManager::Instance();
    const std::optional<Utils::CharacterMetadata>& pet = data.selectedActivityCharacter;
    // Both forms are gone through, so that the form the pet doesn't have is emptied too. Without a
    // selected pet nothing is kept of either.
    for (CharType form : {CharType::Adult, CharType::Blob}) {
        DressUpSkinsManager& skins = DressUpSkinsManager::Of(form);
        const bool isOfThisForm = pet && pet->characterType == form;
        skins.TextureLoader().Clear(isOfThisForm ? SkinManagement::Skins{skins.GetAnySkin(*pet)}
                                                 : SkinManagement::Skins{});
    }
}

}  // namespace

void SkinsLoader::PrepareOtherAdults() {
    DressUpSkinsManager::Of(CharType::Adult).TextureLoader().Prepare(AdultsOfOtherAreas());
}

void SkinsLoader::ReleaseOtherAdults() {
    DressUpSkinsManager::Of(CharType::Adult).TextureLoader().Release(AdultsOfOtherAreas());
}

void SkinsLoader::LoadSkins() {
    for (CharSkinsManager* skins : AllManagers()) {
        skins->TextureLoader().LoadSkins(skins->GetAllLoadedSkins(PetsOfThisArea()));
    }
}

void SkinsLoader::UnloadSkins(Shared::Scene sceneToLoad) {
    // The cases that return keep the capsule textures. Intro and all scenes not named here go on
    // to the end, where the capsules are cleared as well. A new scene without a case of its own
    // keeps no adult or blob skins.
    switch (sceneToLoad) {
        case Shared::Scene::ClawMinigame:
            KeepOnly(CharType::Adult, Shared::ClawGameAdultSkins());
            KeepOnly(CharType::Blob, Shared::ClawGameBlobSkins());
            return;
        case Shared::Scene::Map:
            KeepOnly(CharType::Adult, PetsOfThisArea());
            KeepOnly(CharType::Blob, PetsOfThisArea());
            return;
        case Shared::Scene::DressUp:
            KeepOnlyDressedPet();
            return;
        case Shared::Scene::Intro:
            KeepOnly(CharType::Adult, Shared::IntroSceneAdultSkins());
            KeepOnly(CharType::Blob, Shared::IntroSceneBlobSkins());
            break;
        default:
            KeepOnly(CharType::Adult, {});
            KeepOnly(CharType::Blob, {});
    }
    CharSkinsManager::Capsules().TextureLoader().Clear();
}

}  // namespace HubArea
