/*
 * Shows the pet reached last, as a blob or as an adult, with an entrance of its own kind if the
 * skeleton has one and the common entrance otherwise. Init must come first, since title and
 * picture depend on the data it stores.
 */
#include "game/HubArea/UI/Unlocked/UnlockedCharacterHandler.h"

#include "game/Enums/PombitType.h"
#include "game/Shared/Interface/PetPictures.h"

namespace HubArea {

void UnlockedCharacterHandler::Init(Shared::MergeProgressDataManager& newProgress,
                                    engine::AssetRef<Shared::CharactersData> newCharactersData) {
    progress = &newProgress;
    charactersData = std::move(newCharactersData);
}

std::string UnlockedCharacterHandler::TitleText() const {
    return charactersData->Character(progress->LatestUnlockedPombit().first).name;
}

void UnlockedCharacterHandler::ShowGraphic() {
    UnlockedObjectHandlerBase::ShowGraphic();
    const auto [kind, form] = progress->LatestUnlockedPombit();
    const bool isBlob = form == Enums::CharProgressState::Blob;
    // Both are set each time, so the form shown by an earlier celebration does not stay beside the
    // new one.
    blobGraphic->Owner().SetActive(isBlob);
    adultGraphic->Owner().SetActive(!isBlob);
    engine::SkeletonGraphic& pet = isBlob ? *blobGraphic : *adultGraphic;
    Shared::DressPet(pet, kind, {});
    const std::string own = "FirstSight" + engine::NameOf(kind);
    pet.Play(pet.Data()->FindAnimation(own) ? own : "FirstSight", false);
    pet.GetSkeleton().Show("shadow", "");  // it floats
}

}  // namespace HubArea
