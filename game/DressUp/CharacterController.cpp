/*
 * Passes each change of clothes to the outfit and then resets the spine of the animator that fits
 * the pet's form. Init has to run before clothes change, for until then there is neither an outfit
 * nor a chosen animator.
 */
#include "game/DressUp/CharacterController.h"

namespace DressUp {

void CharacterController::Init(const Utils::CharacterMetadata& pet, CameraController& camera,
                               engine::AssetRef<Sound::EffectSoundsPackData> effectSounds) {
    animator = pet.characterType == CharType::Adult ? adultAnimator : blobAnimator;
    animator->Owner().SetActive(true);
    // The outfit draws on the chosen animator's renderer, so the choice has to be made first.
    outfit.emplace(pet, animator->SpineRenderer());
    mainAnimator->Init(camera, *animator, pet.characterType, std::move(effectSounds));
    mainAnimator->PlayIdleAnimation();
}

void CharacterController::AddCloth(const ClothData& cloth) {
    mainAnimator->PlayEmptyAnimation();
    outfit->AddItem(cloth);
    animator->ResetSpine();
}

void CharacterController::RemoveCloth(Enums::ClothType type) {
    outfit->TryRemoveItem(type);
    animator->ResetSpine();
}

void CharacterController::RemoveAllClothes() {
    outfit->RemoveAllItems();
    animator->ResetSpine();
}

void CharacterController::SaveClothes() {
    if (outfit) {  // else the content is still on its way
        outfit->SaveClothes();
    }
}

}  // namespace DressUp
