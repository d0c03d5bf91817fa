#include "game/HubArea/Chars/CelebrationHandler.h"

#include <limits>

#include "engine/base/Random.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Grid/GridSystem.h"

namespace HubArea {

using engine::Vec3;

namespace {

void Celebrate(CharControllerBase& pet, Spot& spot, const CelebrationArea& area, bool isStar) {
    pet.ToggleMergeHint(false);               // its twin may be in the player's hand
    if (!pet.IsPlacedInOccupiableObject()) {  // it may have sat down in this very frame
        pet.Services().occupiableObjectsMediator.EndOccupiableObjectInteraction(pet, true);
    }
    spot.SetOccupiedBy(&pet);
    pet.ClearAllStateTriggers();
    pet.CelebrateAtSpot(spot, area.IsCustomSkinApplied(), isStar);
}

void RunAway(CharControllerBase& pet, const CelebrationArea& area) {
    const float distance = area.GetTransform().Position().x - pet.GetTransform().Position().x;
    const float away = distance > 0 ? -1.0f : 1.0f;
    pet.SetCurrentIntention(IntentionType::None);
    pet.ClearAllStateTriggers();
    for (const float side : {away, -away}) {  // a toy may leave no way on its own one
        if (pet.TryWalkToDirection(
                {side, engine::Random::Between(-0.5f, 0.5f)}, area.DetectionRadius() + side * distance,
                CellType::Restricted | CellType::NonWalkable, CellType::NonWalkable, true)) {
            return;
        }
    }
}

}  // namespace

CelebrationHandler::CelebrationHandler(const std::vector<CharControllerBase*>& activePombits,
                                       PombitType customPombitType, const GridSystem& gridSystem)
    : activePombits(activePombits), customPombitType(customPombitType), gridSystem(gridSystem) {}

void CelebrationHandler::StartCelebration(CelebrationArea& area) {
    area.pendingReset.Complete();
    const Vec3 centre = area.GetTransform().Position();
    const float radius = area.DetectionRadius();
    std::vector<Spot*> freeSpots = area.GetFreeCelebrationSpots();
    std::erase_if(freeSpots, [this](const Spot* spot) { return IsBlocked(*spot); });

    CharControllerBase* star = nullptr;
    if (area.Type() == CelebrationType::Party && area.CustomSpot()) {
        star = PombitsDetector::FindPombitOfType(activePombits, customPombitType, CharType::Adult);
    }
    if (star) {
        star->SetCurrentIntention(IntentionType::None);
        Celebrate(*star, *area.CustomSpot(), area, true);
        star->DisableInteractableCollider(std::numeric_limits<float>::max());
    }

    std::vector<CharControllerBase*> nearby =
        PombitsDetector::FindPombitsInCircle(activePombits, centre, radius, star);
    std::erase_if(nearby, [](const CharControllerBase* pet) { return pet->wishes.hang; });  // it is held
    for (Spot* spot : freeSpots) {
        CharControllerBase* pet = PombitsDetector::FindClosestPombit(nearby, spot->Position(), radius);
        if (pet && !pet->IsCelebrating()) {
            std::erase(nearby, pet);
            Celebrate(*pet, *spot, area, false);
        }
    }
    for (CharControllerBase* pet : nearby) {
        if (!pet->Services().occupiableObjectsMediator.GetOccupiedObjectByChar(*pet)) {
            RunAway(*pet, area);
        }
    }
}

// By a toy: whoever went there would end up somewhere beside it, such as under the lid of the box.
bool CelebrationHandler::IsBlocked(const Spot& spot) const {
    const GridCells& cells = gridSystem.GetGridCells();
    const Cell* cell = cells.TryGetCell(cells.GetCellPosition(spot.Position()));
    return !cell || cell->type == CellType::NonWalkable;
}

void CelebrationHandler::EndCelebration(CelebrationArea& area) {
    area.pendingReset.Kill();
    if (area.StateResetDelay() > 0) {
        area.pendingReset =
            engine::Tween::Call(&area, area.StateResetDelay(), [this, &area] { ReleasePombits(area); });
    } else {
        ReleasePombits(area);
    }
}

void CelebrationHandler::ReleasePombits(CelebrationArea& area) {
    for (Spot& spot : area.Spots()) {
        CharControllerBase* pet = spot.CharController();
        if (pet && pet->IsCelebrating()) {  // or a lesson holds it by now
            pet->SetCurrentIntention(IntentionType::None);
        }
        spot.SetOccupiedBy(nullptr);
    }
    if (Spot* spot = area.CustomSpot()) {
        if (CharControllerBase* star = spot->CharController()) {
            star->EnableInteractableCollider();
            star->GetTransform().SetPosition(gridSystem.GetGridCells().GetWorldPosition(
                gridSystem.GetRandomNonRestrictedOffScreenCellPosition()));
            star->SetCurrentIntention(IntentionType::None);
        }
        spot->SetOccupiedBy(nullptr);
    }
}

}  // namespace HubArea
