/*
 * Carries out a merge in two halves. TryMerge checks the pair, marks both pets as merging and
 * starts the animation; when that has run its time, one of the two finish methods changes the
 * saved data, releases the bodies that are used up and has the manager spawn the new pet. The
 * callback between the halves holds references to both pets, so they must stay in the pool's
 * active list until then. Energy for the battery goes its own way, by a trail that may arrive
 * later.
 */
#include "game/HubArea/Chars/PombitsMerger.h"

#include "engine/base/Log.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/Enums/PombitType.h"
#include "game/HubArea/Chars/OccupiableObject.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Data/EnergyAccumulationDataHolder.h"
#include "game/HubArea/Data/MatchSchemeData.h"
#include "game/HubArea/Energy/EnergyUpdateHandler.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"
#include "game/Tracking/TrackingManager.h"

namespace HubArea {

using engine::Vec3;
using SavedData::SavedDataManager;

// Changes nothing. Two babies need no more than the common checks. Grown pets also need a known
// result, and if that result is the party, the progression must be completed and the party able to
// begin now.
bool PombitsMerger::CanMerge(const CharControllerBase& dragged, const CharControllerBase& overlapped) const {
    const auto mayMerge = [&](const CharControllerBase& pet) {
        // A pet that is already merging is refused, or it could be used up twice while the first
        // merge waits for its animation.
        return poolHandler.IsActive(pet) && !pet.IsMerging() &&
               !pet.IsActionRestricted(ActionRestriction::CanBeMerged);
    };
    if (!mayMerge(dragged) || !mayMerge(overlapped) || !dragged.CanMergePombits(overlapped)) {
        return false;
    }
    if (dragged.GetCharType() == CharType::Blob) {
        return true;
    }
    const std::optional<PombitType> result = hub.matchScheme->GetBlobResultTypeFromAdults(dragged.pombitType);
    // A party that cannot be shown now would cost a pet for nothing.
    return result &&
           (!IsParty(*result) || (hub.mergeProgressData.IsProgressionCompleted() && hub.canPartyBegin()));
}

bool PombitsMerger::IsParty(PombitType result) const {
    // The list must not be empty, as its first entry is read unchecked.
    return result == hub.mergeProgressData.TypesForProgression().front();
}

bool PombitsMerger::TryMerge(CharControllerBase& dragged, CharControllerBase& overlapped,
                             PombitsManager::CharStageChangeCallback onAdultSpawned,
                             engine::Callback<void(MergeResult)> onCompleted) {
    const bool isAdult = dragged.GetCharType() == CharType::Adult;
    if (!CanMerge(dragged, overlapped)) {
        // Most refusals are ordinary and stay silent. This one means that the match data lacks an
        // entry for the kind, so it is logged.
        if (isAdult && dragged.CanMergePombits(overlapped) &&
            !hub.matchScheme->GetBlobResultTypeFromAdults(dragged.pombitType)) {
            engine::LogError("No match is known for two grown {}", engine::NameOf(dragged.pombitType));
        }
        return false;
    }
    // CanMerge has already found a result for grown pets, so the optional holds a value here.
    const PombitType result =
        isAdult ? *hub.matchScheme->GetBlobResultTypeFromAdults(dragged.pombitType) : dragged.pombitType;
    const Vec3 place = overlapped.GetTransform().Position();

    // The mark also keeps the pool from stashing either pet before the callback below has run.
    dragged.SetMerging(true);
    dragged.StopTweensAndDisableCollider();
    dragged.PlayMergeSequence(place);
    overlapped.SetMerging(true);
    overlapped.DisableInteractableCollider(CharControllerBase::MERGE_SEQUENCE_DURATION);
    engine::Tween tint = overlapped.PlayMergeSequence();
    if (isAdult) {
        // The second loop runs backwards and takes the tint off again, because this pet stays. A
        // baby is replaced and can keep it.
        tint.SetLoops(2, engine::Loop::Yoyo);
        // On the floor its height is set back to 0; a pet that an object holds stays where the
        // object has put it.
        if (!hub.occupiableObjectsMediator.GetOccupiedObjectByChar(overlapped)) {
            overlapped.SetPos({place.x, 0, place.z}, 0);
        }
    }
    // A party brings no new pet, so there is nothing to charge the battery with.
    if (!isAdult || !IsParty(result)) {
        SpawnEnergyTrail(result, place);
    }
    Sound::PlaySound(Sound::HubSound::Merge, hub.soundsPack);

    engine::Tween::Call(this, CharControllerBase::MERGE_SEQUENCE_DURATION,
                        [this, &dragged, &overlapped, result, isAdult, onAdultSpawned, onCompleted] {
                            if (isAdult) {
                                // The merge is finished before its result is handed on, so whoever
                                // is told finds the saved data and the pets up to date.
                                onCompleted(FinishAdultMerge(dragged, overlapped, result));
                            } else {
                                FinishBlobMerge(dragged, overlapped, onAdultSpawned);
                                onCompleted(MergeResult::AdultSpawned);
                                // Two babies went and one grown pet came, so one fewer is shown
                                // and a stashed pet may fill the gap. The floor is told the number
                                // after that.
                                manager.ReturnPombitFromStash();
                                manager.UpdateGrid();
                            }
                        });
    return true;
}

void PombitsMerger::FinishBlobMerge(CharControllerBase& dragged, CharControllerBase& overlapped,
                                    const PombitsManager::CharStageChangeCallback& onAdultSpawned) {
    const PombitType kind = dragged.pombitType;
    // Both outfits are taken apart while the pets still carry their ids; releasing a pet clears
    // it.
    TakeOutfitApart(CharType::Blob, dragged.clothSetId);
    TakeOutfitApart(CharType::Blob, overlapped.clothSetId);
    SavedDataManager::Instance().CharsData().RemoveBlobs({kind, kind});
    poolHandler.ReleasePooledPombit(dragged);
    CharControllerBase& adult =
        manager.SpawnNewPombit(kind, CharType::Adult, overlapped.GetTransform().Position());
    adult.wishes.showOff = true;
    // The overlapped baby is released only after this call, so that the listener can still pass on
    // whatever it held for the baby to the adult.
    onAdultSpawned(overlapped, adult);
    poolHandler.ReleasePooledPombit(overlapped);
}

MergeResult PombitsMerger::FinishAdultMerge(CharControllerBase& dragged, CharControllerBase& overlapped,
                                            PombitType result) {
    // If the dragged pet wears A and the other one B, the other one now has A and the dragged one
    // B. The line that takes the dragged pet's outfit apart therefore removes B, the set nobody
    // wears any more.
    std::swap(dragged.clothSetId, overlapped.clothSetId);
    overlapped.SetInitialSkin(false);
    TakeOutfitApart(CharType::Adult, dragged.clothSetId);
    if (OccupiableObject* object = hub.occupiableObjectsMediator.GetOccupiedObjectByChar(overlapped)) {
        object->ReinitializeState();  // the object gives it once more what it plays with
    }
    SavedDataManager::Instance().CharsData().RemoveAdult(dragged.pombitType);
    poolHandler.ReleasePooledPombit(dragged);
    if (IsParty(result)) {
        // The debt is saved together with the loss of the pet, so the party is still owed if the
        // game ends before it.
        SavedDataManager::Instance().HubData().SetPartyOwed(true);
    } else {
        Tracking::TrackingManager::TryTrackNewBlob(result, true);
        manager.SpawnNewPombit(result, CharType::Blob, PlaceInFrontOf(overlapped));
    }
    overlapped.SetMerging(false);
    overlapped.EnableInteractableCollider();
    return IsParty(result) ? MergeResult::ActivatedParty : MergeResult::BlobSpawned;
}

// In front means a smaller z. On the floor the baby comes 0.1 before the pet. From an object it
// comes one row further forward and 0.1 more; in row 0, which has none before it, 0.2 in all.
Vec3 PombitsMerger::PlaceInFrontOf(const CharControllerBase& pet) const {
    constexpr float LITTLE_STEP = 0.1f;
    Vec3 place = pet.GetTransform().Position();
    if (pet.IsPlacedInOccupiableObject()) {
        const GridCells& cells = hub.gridSystem.GetGridCells();
        const glm::ivec2 cell = cells.GetCellPosition(place);
        if (cell.y >= 1) {
            place = cells.GetWorldPosition({cell.x, cell.y - 1});
        } else {
            engine::LogWarning(
                "Toy is too close to the edge of grid. Can't spawn in front. Grid pos: ({}, {})", cell.x,
                cell.y);
            place.z -= LITTLE_STEP;
        }
    }
    return place - Vec3(0, 0, LITTLE_STEP);
}

void PombitsMerger::TakeOutfitApart(CharType form, const std::string& clothSetId) {
    SavedDataManager::Instance().DressUpData().RemoveSet(form, clothSetId);
    SkinManagement::DressUpSkinsManager::Of(form).RemoveCustomizationSkin(clothSetId);
}

void PombitsMerger::SpawnEnergyTrail(PombitType kind, Vec3 start) {
    constexpr float ENERGY_TRAIL_SCALE = 0.28f;
    if (manager.GetEnergyUpdateHandler().HasReachedMaxEnergy()) {
        return;
    }
    // With a trail the battery is charged when it arrives. If none is to be had, the charge comes
    // at once, so it is not lost.
    if (const std::optional<int> trail = hub.fxManager.TryGetEnergyTrail()) {
        hub.fxManager.SpawnTrail(
            {.trail = *trail,
             .scale = ENERGY_TRAIL_SCALE,
             .start = start,
             .whenArrived = {this, [this, kind](auto&&...) { AccumulateEnergy(kind); }}});
    } else {
        AccumulateEnergy(kind);
    }
}

void PombitsMerger::AccumulateEnergy(PombitType kind) {
    constexpr float ENERGY_GAIN_MODIFIER = 0.075f;
    EnergyUpdateHandler& energy = manager.GetEnergyUpdateHandler();
    // A charge rate of 2 gives 0.15 here.
    energy.UpdateBatteryStatus(energy.EnergyAccumulationData().chargeRatesByPombits.Get(kind) *
                               ENERGY_GAIN_MODIFIER);
}

}  // namespace HubArea
