/*
 * Seats a pet, lets it eat for as long as its animation lasts and then sends it off.
 * BeginInteraction starts the CompleteEating routine, which ends in StopInteraction; that can also
 * come earlier, when the meal is broken off. isAutoUnoccupancyEnabled tells StandUp whether the
 * pet must still be made to let go of the seat. SetData has to come before the seat is asked
 * whether it can be taken, since the answers call its callbacks.
 */
#include "game/HubArea/Food/SeatSpot.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using Animation::CharAnimations;
using Sound::CharacterSounds;

void SeatSpot::SetData(engine::Callback<bool()> hasFoodForManual, engine::Callback<bool()> hasFoodForAuto,
                       engine::AssetRef<const Sound::CharacterSoundsPackData> characterSounds) {
    enoughFoodForManualEquip = std::move(hasFoodForManual);
    enoughFoodForAutoEquip = std::move(hasFoodForAuto);
    soundPack = std::move(characterSounds);
}

bool SeatSpot::IsOccupiable() const {
    return enoughFoodForManualEquip() && OccupiableObject::IsOccupiable();
}

bool SeatSpot::IsAutoOccupancyEnabled() const {
    return enoughFoodForAutoEquip() && OccupiableObject::IsAutoOccupancyEnabled();
}

void SeatSpot::ToggleVisibility(bool isVisible) {
    constexpr float APPEAR_ANIMATION_TIME = 0.5f;
    constexpr float HIDE_ANIMATION_TIME = 0.25f;
    engine::Transform& transform = GetTransform();
    // Otherwise a hiding tween still under way could switch off a seat that has just been shown
    // again.
    transform.KillTweens();
    isActive = false;
    UpdateCollider();
    if (isVisible) {
        transform.SetScale(0);
        Owner().SetActive(true);
        transform.TweenScale(1.0f, APPEAR_ANIMATION_TIME)
            .SetEase(engine::Ease::OutBack)
            .OnComplete(this, [this] {
                // A pet may have sat down during the growth; UpdateCollider then keeps the
                // collider off.
                isActive = true;
                UpdateCollider();
            });
    } else {
        transform.SetScale(1);
        transform.TweenScale(0.0f, HIDE_ANIMATION_TIME)
            .SetEase(engine::Ease::InBack)
            .OnComplete(this, [this] { Owner().SetActive(false); });
    }
}

void SeatSpot::BeginInteraction(CharControllerBase& pet) {
    OccupiableObject::BeginInteraction(pet);
    // The base class may not have seated the pet; without this check, food would be announced as
    // taken for nobody.
    if (!IsOccupiedByChar(pet)) {
        return;
    }
    UpdateCollider();
    Occupied.Raise(*this, pet);
    const bool isBlob = pet.GetCharType() == CharType::Blob;
    const float duration = pet.PlayEating();
    eatSound = Sound::PlayCustomizableSound(isBlob ? CharacterSounds::BlobEat : CharacterSounds::AdultEat,
                                            soundPack);
    eatCompletionRoutine.Stop();
    eatCompletionRoutine = StartRoutine(CompleteEating(duration));
}

engine::Routine SeatSpot::CompleteEating(float delay) {
    co_yield engine::Seconds(delay);
    // The pet may have left during the wait.
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        pet->Animator().PlayAnimation(CharAnimations::Hearts);
        // Set before StopInteraction, which passes it on to StandUp. For a merging pet it stays
        // set until the later call.
        isAutoUnoccupancyEnabled = true;
        if (pet->GetCurrentIntention() != IntentionType::Merge) {  // the end of that one lets it go
            StopInteraction(*pet, false);
        }
    }
}

void SeatSpot::StopInteraction(CharControllerBase& pet, bool immediately) {
    constexpr float STATE_RESET_DELAY = 0.5f;
    // Makes a repeated call for a pet that has already left do nothing.
    if (!IsOccupiedByChar(pet)) {
        return;
    }
    BeginUnoccupancySequence(pet, STATE_RESET_DELAY);
    if (!pet.IsHintEnabled()) {
        StandUp(pet);
    }
    eatSound.Stop();
    pet.SetInitialSkin(false);
    OccupiableObject::StopInteraction(pet, immediately);
    // Cleared only after StandUp has read it. The collider follows once the base class has dealt
    // with the slot, because it depends on whether the seat is taken.
    isAutoUnoccupancyEnabled = false;
    UpdateCollider();
    Unoccupied.Raise();
    eatCompletionRoutine.Stop();  // comes last, since it may be what runs here
}

void SeatSpot::StandUp(CharControllerBase& pet) {
    constexpr float CHAR_POSITION_Z_OFFSET = 0.1f;
    const engine::Vec3 seat = TryGetSlot(Entry::Main)->target->Position();
    // Puts the pet on the floor just off the seat: from a seat at (3, 0.6, 5) it goes to (3, 0,
    // 5.1).
    pet.GetTransform().SetPosition({seat.x, 0, seat.z + CHAR_POSITION_Z_OFFSET});
    if (isAutoUnoccupancyEnabled) {
        pet.UnoccupyObject(false);
    }
}

void SeatSpot::ReinitializeState() {
    OccupiableObject::ReinitializeState();
    // Even a pet in the middle of its meal is made to let go.
    isAutoUnoccupancyEnabled = true;
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        StopInteraction(*pet, false);
    }
}

void SeatSpot::OnTouchEnd() {
    OccupiableObject::OnTouchEnd();
    if (!IsOccupied()) {
        cushion->PlayOnce("Tapped", "Rest");
    }
}

}  // namespace HubArea
