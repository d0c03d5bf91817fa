/*
 * Keeps a newly hatched pet in place for a countdown, then makes it leap to the nearest empty cell
 * in front of it. Update counts down and calls Leap, which only sets a target and wishes; what
 * follows comes back through OnStateChange. That plays smoke at the landing and, once nothing is
 * left to wait for, clears the intention and may send the pet off to the side.
 */
#include "game/HubArea/Chars/Intentions/HatchIntention.h"

#include "engine/base/Time.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Grid/GridSystem.h"

namespace HubArea {

void HatchIntention::Start() {
    IntentionBase::Start();
    timeToLeap = HATCHING_TIME;
}

void HatchIntention::Update() {
    // The step that brings the timer to zero or below also closes this branch, so Leap runs once
    // for each Start.
    if (timeToLeap > 0) {
        character.ClearWalkPath();  // the floor may want it elsewhere, but it can't leave yet
        timeToLeap -= engine::Time::Delta();
        if (timeToLeap <= 0) {
            Leap();
        }
    }
}

void HatchIntention::Leap() {
    constexpr engine::Vec3 BEFORE_CAPSULE{0, 0, -1.8f};
    const GridCells& cells = character.Services().gridSystem.GetGridCells();
    const glm::ivec2 cell = cells.GetNearestEmptyCellPosition(
        cells.GetCellPosition(character.GetTransform().Position() + BEFORE_CAPSULE));
    character.SetTargetGridPos(cell);
    character.wishes.jumpTarget = cells.GetWorldPosition(cell);
    character.wishes.showOff = true;
}

void HatchIntention::OnStateChange(CharState state) {
    constexpr float WAY_OUT = 3;
    const CharState before = character.OldState();
    if (state == CharState::Idle && before == CharState::Jump) {
        character.Services().effects.PlayEffect(Effects::EffectType::ImpactSmoke,
                                                character.GetTransform().Position());
        return;
    }
    // Landing returns above without clearing anything, so the intention lasts until a later state
    // that is not one of these.
    if (timeToLeap > 0 || state == CharState::Jump || state == CharState::AfterMerge) {
        return;
    }
    character.TryClearIntentions();
    if (state == CharState::Idle && before == CharState::AfterMerge) {
        // Goes outward on the side where it already is: x = -2 gives -1, and x = 0 counts as the
        // right side.
        const float side = character.GetTransform().Position().x >= 0 ? 1 : -1;
        character.TryWalkToDirection({side, 0}, WAY_OUT, CellType::Restricted | CellType::NonWalkable,
                                     CellType::NonWalkable);
    }
}

}  // namespace HubArea
