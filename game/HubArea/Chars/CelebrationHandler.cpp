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

constexpr float RETURN_DELAY = 0.8f;    // of a star that has left with its ball
constexpr Vec3 MIDDLE{0.8f, 0, -1.8f};  // of the guests, behind the place of the cake

void Celebrate(CharControllerBase& pet, Spot& spot, const CelebrationArea& area, bool isStar) {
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
            const GridCells& cells = gridSystem.GetGridCells();
            const glm::ivec2 middle = cells.GetNearestEmptyCellPosition(
                cells.GetCellPosition(area.GetTransform().Position() + MIDDLE));
            star->SetTargetGridPos(middle);  // before the guests take it
            engine::Tween::Call(star, RETURN_DELAY, [this, star, middle] { BringBack(*star, middle); });
        }
        spot->SetOccupiedBy(nullptr);
    }
}

// Who has been waited for so long shall be seen, unless somebody has found it meanwhile.
void CelebrationHandler::BringBack(CharControllerBase& star, glm::ivec2 cell) const {
    constexpr float HEIGHT = 9;
    constexpr float FALL_TIME = 0.7f;
    if (star.IsVisible() || !star.IsCharacterFree()) {
        return;
    }
    const Vec3 place = gridSystem.GetGridCells().GetWorldPosition(cell);
    star.GetTransform().SetPosition(place + Vec3(0, HEIGHT, 0));
    star.SetPos(place, FALL_TIME);
}

}  // namespace HubArea
