/*
 * Takes a pet through a chain of random steps with a broom: sweeping, resting and walking on.
 * Becoming idle leads to OnArrival, which walks to the target, takes the broom or begins the next
 * step; sweeping and resting end by a timer instead. BeginStep counts the steps and, when there
 * have been enough, puts the broom away and clears the intentions. One tween, stepEnd, serves all
 * the waiting, so it has to be killed before a new step, on a drag and at the end, or an old call
 * would begin a step out of turn.
 */
#include "game/HubArea/Chars/Intentions/BroomIdleIntention.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Grid/CellType.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using Animation::CharAnimations;
using Sound::CharacterSounds;
using enum CharAnimations;

namespace {

constexpr float VOLUME = 0.3f;

// The same for both sides.
struct SideAnimations {
    // One is drawn for each run of strokes.
    std::vector<CharAnimations> sweeps;
    CharAnimations stand;
    CharAnimations sweat;
    CharAnimations rest;
};

// Returned by reference, so the tables are static. Whatever is not Left gets the right side.
const SideAnimations& AnimationsOf(Directions direction) {
    static const SideAnimations LEFT = {
        {BroomIdleLeft01, BroomIdleLeft02}, BroomIdleStandLeft, BroomSweatLeft, BroomRestLeft};
    static const SideAnimations RIGHT = {
        {BroomIdleRight01, BroomIdleRight02}, BroomIdleStandRight, BroomSweatRight, BroomRestRight};
    return direction == Directions::Left ? LEFT : RIGHT;
}

}  // namespace

void BroomIdleIntention::Start() {
    IntentionBase::Start();
    isCleaningStarted = false;
    stateChange = 0;
}

void BroomIdleIntention::End() {
    IntentionBase::End();
    // The pending call works on this intention and would begin another step on a pet that has
    // already gone on to something else.
    stepEnd.Kill();
    character.SetWalkType(WalkType::Normal);
    // PutBroomAway clears the flag before it clears the intentions, so the skin is not reset a
    // second time here.
    if (isCleaningStarted) {
        character.SetInitialSkin(true);
    }
    StandStill();
}

void BroomIdleIntention::OnStateChange(CharState state) {
    if (state == CharState::Idle) {
        OnArrival();
    } else if (state == CharState::Drag) {
        stepEnd.Kill();
        // This equals none of the three steps, so after a drop any of them can come next. The pet
        // keeps its broom while it is carried.
        cleaningState = CleaningState::InDragState;
        if (!isCleaningStarted) {
            character.TryClearIntentions();
        }
    }
}

void BroomIdleIntention::OnArrival() {
    constexpr float MIN_DISTANCE = 0.2f;
    // A pet that has already walked to the target but stands a little off counts as arrived, or
    // else it would set out again and again.
    if (DistanceTo(targetPosition) > MIN_DISTANCE && !HasWalkedTo(targetPosition)) {
        // Noted as a step, so that BeginNextStep does not draw another walk right after this one.
        // It does not raise the count, as BeginStep is not involved.
        cleaningState = CleaningState::Walking;
        character.TryWalkTo(targetPosition, CellType::Restricted | CellType::NonWalkable,
                            CellType::NonWalkable);
    } else if (isCleaningStarted) {
        BeginNextStep();
    } else {
        TakeBroom();
    }
}

void BroomIdleIntention::TakeBroom() {
    constexpr float START_TIME = 2;
    isCleaningStarted = true;
    character.SetCustomItemSkin(ItemTypes::Broom);
    character.SetWalkType(WalkType::Broom);
    if (const engine::TrackEntryPtr entry = character.Animator().PlayAnimation(BroomStart)) {
        // No blending, so the first frame of taking the broom shows at once.
        entry->mixDuration = 0;
    }
    character.Animator().QueueAnimation(AnimationsOf(currentDirection).stand, true);
    // The first sweeping counts as a step, too.
    stepEnd = engine::Tween::Call(this, START_TIME, [this] { BeginStep(CleaningState::Cleaning); });
}

void BroomIdleIntention::PutBroomAway() {
    character.Animator().PlayAnimation(BroomEnd);
    stepEnd = engine::Tween::Call(this, character.Animator().GetAnimationDuration(BroomEnd), [this] {
        // Before the intentions are cleared, since End looks at it.
        isCleaningStarted = false;
        character.SetInitialSkin(false);
        character.TryClearIntentions();
    });
}

void BroomIdleIntention::BeginNextStep() {
    using enum CleaningState;
    BeginStep(Utils::GetRandomItemFromList({Cleaning, Resting, Walking}, cleaningState));
}

void BroomIdleIntention::BeginStep(CleaningState step) {
    constexpr int MAX_STEPS = 5;
    stepEnd.Kill();
    cleaningState = step;
    // Counted before the comparison: calls 1 to 5 do their step, and the sixth puts the broom
    // away, whatever step was drawn.
    if (++stateChange > MAX_STEPS) {
        PutBroomAway();
    } else if (step == CleaningState::Cleaning) {
        Clean();
    } else if (step == CleaningState::Resting) {
        Rest();
    } else {
        WalkOn();
    }
}

void BroomIdleIntention::EndStepAfter(float time) {
    stepEnd = engine::Tween::Call(this, time, [this] { BeginNextStep(); });
}

// Some strokes to this side, and some to the other one.
void BroomIdleIntention::Clean() {
    const Directions otherSide = currentDirection == Directions::Left ? Directions::Right : Directions::Left;
    Sweep(currentDirection, true);
    if (const engine::TrackEntryPtr turn = character.Animator().QueueAnimation(BroomTransition)) {
        // The side changes when the turn begins to play, not when it is queued. If the timer cuts
        // the strokes short before that, the next step still uses the side to which the pet really
        // sweeps.
        turn->Started.Subscribe(this, [this, otherSide] { currentDirection = otherSide; });
    }
    Sweep(otherSide, false);
    character.Animator().QueueAnimation(AnimationsOf(otherSide).stand, true);
    // The timer does not wait for the queue: after 5 to 10 seconds the next step begins, and until
    // then the standing animation fills what is left.
    EndStepAfter(engine::Random::Between(5, 10));
}

void BroomIdleIntention::Sweep(Directions direction, bool isAtOnce) {
    constexpr int SWEEPS = 4;
    const CharAnimations sweep = Utils::GetRandomItem(AnimationsOf(direction).sweeps);
    for (int i = 0; i < SWEEPS; ++i) {
        // Only the very first stroke replaces what is playing; the other seven of a Clean, four to
        // each side, line up behind it.
        const engine::TrackEntryPtr entry = isAtOnce && i == 0 ? character.Animator().PlayAnimation(sweep)
                                                               : character.Animator().QueueAnimation(sweep);
        if (entry) {
            // Tied to the start of each stroke, because most of them are still waiting in the
            // queue when this runs.
            entry->Started.Subscribe(
                this, [this] { character.TryPlaySound(CharacterSounds::AdultSweepIdle, VOLUME); });
        }
    }
}

void BroomIdleIntention::Rest() {
    const SideAnimations& side = AnimationsOf(currentDirection);
    character.Animator().PlayAnimation(side.sweat);
    // Loops until the timer ends the rest.
    character.Animator().QueueAnimation(side.rest, true);
    character.TryPlaySound(CharacterSounds::AdultSweepInterrupt, VOLUME);
    EndStepAfter(engine::Random::Between(2, 10));
}

// The next step begins when it gets there.
void BroomIdleIntention::WalkOn() {
    // Kept as the new target, so that OnArrival measures from here and a pet that was carried off
    // comes back to this place, not to the first one.
    targetPosition = character.FindPlaceBeside({1, 2.5f});
    character.TryWalkTo(targetPosition, CellType::Restricted | CellType::NonWalkable, CellType::NonWalkable);
}

}  // namespace HubArea
