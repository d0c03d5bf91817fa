#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Chars/OccupiableObject.h"
#include "game/Sound/CustomizableSound.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace HubArea {

/// A seat at the feeding station. A pet on it eats one piece of food and jumps off again. Seats are there
/// while the station is open; the station says whether there is enough to eat.
class SeatSpot : public OccupiableObject {
public:
    engine::Event<void(SeatSpot&, CharControllerBase&)> Occupied;  // before the pet begins to eat
    engine::Event<void()> Unoccupied;

    /// Whether there is food for a pet that the player brings, and for one that comes by itself.
    void SetData(engine::Callback<bool()> hasFoodForManual, engine::Callback<bool()> hasFoodForAuto,
                 engine::AssetRef<const Sound::CharacterSoundsPackData> characterSounds);
    void ToggleVisibility(bool isVisible);

    /// A pet may already sit there while the seat is still growing.
    bool IsOccupied() const override { return !AreAllSlotsEmpty(); }
    bool IsOccupiable() const override;
    bool IsAutoOccupancyEnabled() const override;
    ActionRestriction RequiredAction() const override { return ActionRestriction::CanOccupyWorldObject; }

    void BeginInteraction(CharControllerBase& pet) override;
    void StopInteraction(CharControllerBase& pet, bool immediately) override;
    void ReinitializeState() override;

    float ScaleOnTouch() const override { return 1.18f; }
    void OnTouchEnd() override;

    FIELDS(SeatSpot, OccupiableObject, cushion)

private:
    engine::Routine CompleteEating(float delay);
    void StandUp(CharControllerBase& pet);
    /// Nobody can touch a taken seat; the pet on it can be touched.
    void UpdateCollider() { ToggleInteractableCollider(isActive && !IsOccupied()); }

    engine::Ref<engine::SkeletonRenderer> cushion;

    engine::Callback<bool()> enoughFoodForManualEquip;
    engine::Callback<bool()> enoughFoodForAutoEquip;
    engine::AssetRef<const Sound::CharacterSoundsPackData> soundPack;

    bool isActive = false;                  // it has come out completely
    bool isAutoUnoccupancyEnabled = false;  // the pet jumps off by itself
    engine::RoutineHandle eatCompletionRoutine;
    Sound::CustomizableSound eatSound;
};

}  // namespace HubArea
