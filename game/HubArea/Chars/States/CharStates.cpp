/*
 * Builds the behaviour of a pet as a state machine: one function registers a state object for each
 * CharState, and one table lists which state may follow which and when. The conditions mostly read
 * the pet's wishes, its path and its object, and get the pet as const, so they decide but change
 * nothing. Setting a wish therefore asks for a state, and clearing it lets the state end. A new
 * state needs both an entry here and rows in the table.
 */
#include "game/HubArea/Chars/States/CharStates.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/States/AdultWalkState.h"
#include "game/HubArea/Chars/States/BlobWalkState.h"
#include "game/HubArea/Chars/States/DragState.h"
#include "game/HubArea/Chars/States/EatState.h"
#include "game/HubArea/Chars/States/IdleState.h"
#include "game/HubArea/Chars/States/InToyState.h"
#include "game/HubArea/Chars/States/JumpState.h"
#include "game/HubArea/Chars/States/ReturnFromDragState.h"
#include "game/HubArea/Chars/States/SetPosState.h"
#include "game/HubArea/Chars/States/ShowOffState.h"
#include "game/HubArea/Chars/States/TalkState.h"

namespace HubArea {

using Animation::CharAnimations;
using enum CharState;

void AddCharStates(CharControllerBase& pet) {
    constexpr float SHOW_OFF_DELAY = 1.5f;  // after it has come back from the wardrobe
    const bool isAdult = pet.GetCharType() == CharType::Adult;
    const std::vector merged{CharAnimations::Merge01, CharAnimations::Merge02};
    const std::vector dressed{isAdult ? CharAnimations::DressUpIdle02 : CharAnimations::DressUpIdle05};

    StateMachine& machine = pet.GetStateMachine();
    // Walking is the one state whose class depends on the form, as babies hop and grown pets walk
    // steadily.
    if (isAdult) {
        machine.AddState(Walk, std::make_unique<AdultWalkState>(pet));
    } else {
        machine.AddState(Walk, std::make_unique<BlobWalkState>(pet));
    }
    machine.AddState(Idle, std::make_unique<IdleState>(pet));
    machine.AddState(Drag, std::make_unique<DragState>(pet));
    machine.AddState(ReturnFromDrag, std::make_unique<ReturnFromDragState>(pet));
    machine.AddState(InOccupiedObject, std::make_unique<InToyState>(pet));
    // Both jumps use the same class but are separate states, because the table leads into this one
    // from an object and into the other from Idle, each ending when the jump target is gone.
    machine.AddState(JumpOutOfObject, std::make_unique<JumpState>(pet));
    machine.AddState(Jump, std::make_unique<JumpState>(pet));
    machine.AddState(Talk, std::make_unique<TalkState>(pet));
    machine.AddState(Eat, std::make_unique<EatState>(pet));
    machine.AddState(SetPos, std::make_unique<SetPosState>(pet));
    machine.AddState(Merge, std::make_unique<IState>());  // its intention does what is to be done
    // The flag handed over here is the one that the table asks for before this state may go back
    // to Idle. The state after a merge works the same way with its own flag and without a delay.
    machine.AddState(DressUpClothesShowOff, std::make_unique<ShowOffState>(pet, SHOW_OFF_DELAY, dressed,
                                                                           pet.isDressUpShowOffAnimDone));
    machine.AddState(AfterMerge, std::make_unique<ShowOffState>(pet, 0, merged, pet.isAfterMergeAnimDone));
}

namespace {

using Pet = const CharControllerBase&;

// A path alone is not enough: a pet without a target on the grid doesn't set out.
bool HasWay(Pet pet) {
    return !pet.WalkPath().empty() && pet.TryGetTargetGridPos();
}

bool HasObject(Pet pet) {
    return pet.IsCurrentOccupiableObjectSet();
}

bool HasJumpTarget(Pet pet) {
    return pet.wishes.jumpTarget.has_value();
}

bool HasNoJumpTarget(Pet pet) {
    return !pet.wishes.jumpTarget;
}

// Stands in the first column of rows that aren't tied to one state to leave.
constexpr std::optional<CharState> ANY;

// Rows that lead back and forth must not hold at the same time, or a pet would flip between two
// states. Thus Idle goes to Walk only when movement isn't paused, while a pause ends Walk. An
// invited pet enters Merge only without a way, so one that leaves Merge to walk isn't pulled back
// before it arrives. Out of an object, the jump target decides between JumpOutOfObject and Idle,
// so just one of them fits. No row leads into DressUpClothesShowOff; the table only says how it
// ends.
const StateTransition TRANSITIONS[]{
    {ANY, Merge, [](Pet pet) { return pet.wishes.inviteMerge && !HasWay(pet); }},
    {ANY, Drag, [](Pet pet) { return pet.wishes.hang; }},
    {ANY, SetPos, [](Pet pet) { return pet.wishes.placeTarget.has_value(); }},

    {Idle, InOccupiedObject, HasObject},
    {Idle, Eat, [](Pet pet) { return pet.wishes.eat; }},
    {Idle, Walk, [](Pet pet) { return HasWay(pet) && !pet.IsMovementPaused(); }},
    {Idle, Jump, HasJumpTarget},
    {Idle, Talk, [](Pet pet) { return pet.wishes.talk; }},
    {Idle, AfterMerge, [](Pet pet) { return pet.wishes.showOff; }},

    {Walk, Idle, [](Pet pet) { return pet.WalkPath().empty() || pet.IsMovementPaused(); }},
    {Walk, InOccupiedObject, HasObject},

    {Drag, InOccupiedObject, HasObject},
    {Drag, ReturnFromDrag, [](Pet pet) { return !pet.wishes.hang; }},
    {ReturnFromDrag, Idle, [](Pet pet) { return pet.wishes.standUp; }},

    {InOccupiedObject, JumpOutOfObject, [](Pet pet) { return HasJumpTarget(pet) && !HasObject(pet); }},
    {InOccupiedObject, Idle, [](Pet pet) { return HasNoJumpTarget(pet) && !HasObject(pet); }},
    {JumpOutOfObject, Idle, HasNoJumpTarget},
    {Jump, Idle, HasNoJumpTarget},

    {Talk, Idle, [](Pet pet) { return !pet.wishes.talk; }},
    {Eat, Idle, [](Pet pet) { return !pet.wishes.eat; }},
    {SetPos, Idle, [](Pet pet) { return !pet.wishes.placeTarget; }},

    {Merge, InOccupiedObject, HasObject},
    {Merge, Idle, [](Pet pet) { return !pet.wishes.inviteMerge; }},
    {Merge, Walk, [](Pet pet) { return HasWay(pet) && !pet.IsMergeOverlapActive(); }},
    {Merge, AfterMerge, [](Pet pet) { return pet.wishes.showOff; }},
    {AfterMerge, Idle, [](Pet pet) { return pet.isAfterMergeAnimDone; }},
    {DressUpClothesShowOff, Idle, [](Pet pet) { return pet.isDressUpShowOffAnimDone; }},
};

}  // namespace

// The table is static and shared by all pets, so the span stays valid as long as the program runs.
std::span<const StateTransition> CharTransitions() {
    return TRANSITIONS;
}

}  // namespace HubArea
