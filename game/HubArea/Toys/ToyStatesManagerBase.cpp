/*
 * Runs a toy's states as a routine that calls PlayState, waits as long as it says, and goes round
 * again. The routine starts when a pet arrives, stops on an interruption or when the last pet
 * leaves, and starts anew when play resumes. The loops are muted, unmuted and ended at the same
 * turns.
 */
#include "game/HubArea/Toys/ToyStatesManagerBase.h"

#include "game/Enums/ToyType.h"
#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea::Toys {

void ToyStatesManagerBase::BeginInteraction(CharControllerBase& pet) {
    ToyBase::BeginInteraction(pet);
    OnInteractionStarted(pet);
    StartSequence();
}

void ToyStatesManagerBase::StopInteraction(CharControllerBase& pet, bool immediately) {
    ToyBase::StopInteraction(pet, immediately);
    // When one pet leaves an interrupted toy and another stays, nothing is resumed here: that
    // waits for ReinitializeState.
    const bool isOver = AreAllSlotsEmpty() || IsInterrupted();
    if (isOver || immediately) {
        OnInteractionEnded(pet);
    }
    if (isOver) {
        SoundHandler().StopLoops();
        sequence.Stop();
        if (AreAllSlotsEmpty()) {  // whoever comes next knows nothing of an interruption
            // The base version is called on purpose: the override would start the sequence again
            // in a toy without pets.
            ToyBase::ReinitializeState();
            SoundHandler().MuteLoops(false);
        }
    } else {
        // This comes before the restart, since ProcessSequence runs only while the toy is
        // occupied.
        SetOccupied();
        ReinitializeState();
    }
}

void ToyStatesManagerBase::InterruptInteraction() {
    ToyBase::InterruptInteraction();
    OnInteractionInterrupted();
    SoundHandler().MuteLoops(true);
    sequence.Stop();
}

void ToyStatesManagerBase::ReinitializeState() {
    ToyBase::ReinitializeState();
    OnInteractionResumed();
    SoundHandler().MuteLoops(false);
    StartSequence();
}

void ToyStatesManagerBase::StartSequence() {
    // A routine still under way has to stop first, or two would step through the states together.
    sequence.Stop();
    sequence = StartRoutine(ProcessSequence());
}

engine::Routine ToyStatesManagerBase::ProcessSequence() {
    while (IsOccupied()) {
        if (AreAllSlotsEmpty()) {
            engine::LogError("Missing char in active toy {}", engine::NameOf(Type()));
        } else if (IsAnyCharPlaced()) {
            EnergyHandler().ManageAccumulatedEnergy();
            const engine::Wait wait = PlayState();
            co_yield wait;
        }
        // A frame passes in every round, even when no pet is placed yet; without it the loop would
        // spin forever.
        co_yield engine::NextFrame;
    }
}

void ToyStatesManagerBase::ThrillPet() const {
    constexpr float MIX_DURATION = 0.1f;
    const CharControllerBase* pet = TryGetChar(Entry::Main);
    if (IsOccupied() && !IsInterrupted() && pet && pet->IsPlacedInOccupiableObject()) {
        pet->Animator().TryPlayEmotion("Thrilled", MIX_DURATION);
    }
}

void ToyStatesManagerBase::UpdateFreeSeat(engine::SkeletonRenderer& toy, int track) const {
    constexpr float MIX_DURATION = 0.2f;
    // With both seats taken, or both free, there is nobody to call for, so a call still playing
    // fades out.
    if (!IsAnySlotEmpty() || AreAllSlotsEmpty()) {
        const auto playing = toy.Animations().Current(track);
        if (playing && playing->animation) {
            toy.Animations().SetEmpty(track, MIX_DURATION);
        }
        return;
    }
    const char* call = TryGetChar(Entry::Main) ? "FreeSecondary" : "FreeMain";
    // A call that already plays isn't begun again, so this may be asked often.
    if (!toy.IsPlaying(call, track)) {
        toy.Play(call, true, track);
    }
}

bool ToyStatesManagerBase::IsAnyCharPlaced() const {
    return std::ranges::any_of(std::array{Entry::Main, Entry::Secondary}, [this](Entry entry) {
        const CharControllerBase* pet = TryGetChar(entry);
        return pet && pet->IsPlacedInOccupiableObject();
    });
}

}  // namespace HubArea::Toys
