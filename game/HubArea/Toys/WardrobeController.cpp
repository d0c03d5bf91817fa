/*
 * Opens and closes the wardrobe around a pet, reports the pet to whoever listens to
 * InteractionStarted, and picks the piece of clothing that it shows. The doors have two reasons to
 * be open, a hint while a pet is carried and a pet inside, and both go through Open and Close.
 * ChooseCloth runs at the start, after each invitation and after each visit.
 */
#include "game/HubArea/Toys/WardrobeController.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/Sound/HappyVoice.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea::Toys {

void WardrobeController::InitToy(
    const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    ChooseCloth();
}

void WardrobeController::ChooseCloth() {
    using namespace SkinManagement;
    const auto& inventory = SavedData::SavedDataManager::Instance().DressUpSharedData();
    Clothes unworn;
    for (const auto& [type, clothes] :
         ClothesDataContainer::Current().GetClothesData(ClothDataFilterType::All)) {
        // Pieces with an amount of zero are left out, so it shows nothing that the inventory does
        // not hold.
        std::ranges::copy_if(clothes, std::back_inserter(unworn),
                             [&](const auto& cloth) { return inventory.GetAmount(cloth->itemName) > 0; });
    }
    chosenCloth = Utils::GetRandomItemFromList(unworn, chosenCloth);
    // Without a choice the picture stays as it was.
    if (chosenCloth) {
        animator->SpineRenderer().GetSkeleton().HangPicture(
            "cloth", engine::Assets::Load<engine::Texture>(chosenCloth->iconPath));
    }
}

void WardrobeController::PlayInvitation() {
    engine::SkeletonRenderer& body = animator->SpineRenderer();
    if (body.PlayOnce("Invite", "IdleClosed")) {
        // The cloth is changed when the invitation is over, not while it is being held out.
        body.Animations().Current(0)->Ended.Subscribe(this, &WardrobeController::ChooseCloth);
    }
}

void WardrobeController::Open() {
    animator->PlayAnimationOnTrack(WardrobeAnimations::Open, 0);
    animator->QueueAnimationOnTrack(WardrobeAnimations::IdleOpen, 0, true);
}

void WardrobeController::ShowHint() {
    ToyStatesManagerBase::ShowHint();
    Open();
}

void WardrobeController::HideHint() {
    ToyStatesManagerBase::HideHint();
    // If the carried pet was put into the wardrobe, the doors stay open for it.
    if (AreAllSlotsEmpty()) {
        Close();
    }
}

void WardrobeController::OnInteractionStarted(CharControllerBase& pet) {
    pet.Animator().PlayAnimationOnTrack(Animation::CharAnimations::Dance1, 0, true);
    Open();
    Sound::PlaySound(Sound::HappyVoice(pet.GetCharType()), characterSoundsPackData);
    Sound::PlaySound(Sound::EffectSound::Open, effectsSoundsPackData);
    // Raised last, when the doors and sounds have already been started. The pet is described by
    // its type, age and clothes, not passed itself.
    InteractionStarted.Raise({pet.pombitType, pet.GetCharType(), pet.clothSetId}, GetCenterPosition());
}

engine::Wait WardrobeController::PlayState() {
    constexpr float IDLE_STATE_UPDATE_TIME = 5;
    // The pet's dance loops by itself, so each state is nothing but a wait.
    return engine::Seconds(IDLE_STATE_UPDATE_TIME);
}

void WardrobeController::OnInteractionEnded(CharControllerBase&) {
    // The visit may have changed what is in the inventory, so the choice is made afresh.
    ChooseCloth();
    Close();
}

void WardrobeController::Close() {
    // The closing animation starts from open doors, so it is used only once they have reached
    // IdleOpen.
    if (animator->IsAnimationPlayedOnTrack(WardrobeAnimations::IdleOpen)) {
        animator->PlayAnimationOnTrack(WardrobeAnimations::Close, 0);
        animator->QueueAnimationOnTrack(WardrobeAnimations::IdleClosed, 0, true);
    } else {  // a poked pet is not carried, and the doors have not moved yet
        animator->PlayAnimationOnTrack(WardrobeAnimations::IdleClosed, 0, true);
    }
}

}  // namespace HubArea::Toys
