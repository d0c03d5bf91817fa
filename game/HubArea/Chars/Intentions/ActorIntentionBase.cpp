/*
 * Brings two pets to their spots and sets the wish to talk for both once the second has arrived.
 * Each pet runs its own intention and refers to the other pet; there is no common object. Update
 * compares the other's current intention with this type, which is how a stop on one side reaches
 * the other. SetUp has to come before the start, and End drops the partner.
 */
#include "game/HubArea/Chars/Intentions/ActorIntentionBase.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Grid/CellType.h"

namespace HubArea {

namespace {

constexpr float MIN_DISTANCE = 0.4f;  // a pet is at its spot

void CalmDown(CharControllerBase& pet) {
    constexpr float MIX = 0.2f;
    pet.Animator().SetEmptyAnimation(static_cast<int>(Animation::CharAnimationTracks::Emotion), MIX);
    pet.Animator().SetEmptyAnimation(static_cast<int>(Animation::CharAnimationTracks::Particles), MIX);
    // A pet that celebrates keeps its wish to talk, as the celebration may need it.
    if (!pet.IsCelebrating()) {
        pet.wishes.talk = false;
    }
}

}  // namespace

void ActorIntentionBase::SetUp(engine::Vec3 newTargetPos, std::optional<ActorInfo> newPartner) {
    targetPos = newTargetPos;
    partner = std::move(newPartner);
}

void ActorIntentionBase::Update() {
    if (partner && (!partner->character || partner->character->GetCurrentIntention() != type)) {
        GiveUp();
    }
}

void ActorIntentionBase::End() {
    IntentionBase::End();
    CalmDown(character);
    if (partner && partner->character) {
        CalmDown(*partner->character);
    }
    // Last, because calming the other pet down still needs the reference.
    partner.reset();
}

void ActorIntentionBase::GiveUp() {
    character.TryClearIntentions();
}

void ActorIntentionBase::OnStateChange(CharState state) {
    switch (state) {
        case CharState::Idle:
            return WaitForPartner();
        case CharState::Walk:
            return TryWalk();
        case CharState::Drag:
            return GiveUp();
        case CharState::InOccupiedObject:
            return character.Services().occupiableObjectsMediator.EndOccupiableObjectInteraction(character,
                                                                                                 false);
        default:
            break;
    }
}

// Whoever comes second begins for both.
void ActorIntentionBase::WaitForPartner() {
    if (!partner || !partner->character) {
        GiveUp();
    } else if (DistanceTo(targetPos) > MIN_DISTANCE) {
        // Idle away from the spot, as after leaving a toy, means that the walk has still to be
        // made.
        TryWalk();
    } else if (CharControllerBase& other = *partner->character;
               glm::distance(other.GetTransform().Position(), partner->targetPos) <= MIN_DISTANCE) {
        character.wishes.talk = true;
        // In another state the other pet gets no wish, so none is left over to take effect later.
        if (other.CurrentState() == CharState::Idle) {
            other.wishes.talk = true;
        }
    }
}

void ActorIntentionBase::TryWalk() {
    constexpr float PRECISION = 0.01f;
    // A pause is no failure: the intention goes on, and a later state change tries again.
    if (character.IsMovementPaused()) {
        return;
    }
    if (HasWalkedTo(targetPos)) {
        return GiveUp();  // somebody else stands there
    }
    // This runs on entering Walk, too, so a walk that already leads to the spot must not be
    // planned anew.
    const bool isOnItsWay = !character.WalkPath().empty() && character.targetPos &&
                            glm::distance(*character.targetPos, targetPos) < PRECISION;
    if (!isOnItsWay && !character.TryWalkTo(targetPos, CellType::NonWalkable, CellType::NonWalkable)) {
        GiveUp();
    }
}

}  // namespace HubArea
