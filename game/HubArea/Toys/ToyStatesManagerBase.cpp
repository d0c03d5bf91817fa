#include "game/HubArea/Toys/ToyStatesManagerBase.h"

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea::Toys {

void ToyStatesManagerBase::BeginInteraction(CharControllerBase& pet) {
    ToyBase::BeginInteraction(pet);
    OnInteractionStarted(pet);
    StartSequence();
}

void ToyStatesManagerBase::StopInteraction(CharControllerBase& pet, bool immediately) {
    ToyBase::StopInteraction(pet, immediately);
    const bool isOver = IsAllEntriesEmpty() || IsInterrupted();
    if (isOver || immediately) {
        OnInteractionEnded(pet);
    }
    if (isOver) {
        SoundHandler().StopLoops();
        sequence.Stop();
        if (IsAllEntriesEmpty()) {  // whoever comes next knows nothing of an interruption
            ToyBase::ReinitializeState();
            SoundHandler().MuteLoops(false);
        }
    } else {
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
    sequence.Stop();
    sequence = StartRoutine(ProcessSequence());
}

engine::Routine ToyStatesManagerBase::ProcessSequence() {
    while (IsOccupied()) {
        if (IsAllEntriesEmpty()) {
            engine::LogError("Missing char in active toy {}", engine::NameOf(Type()));
        } else if (IsAnyCharPlaced()) {
            EnergyHandler().ManageAccumulatedEnergy();
            const engine::Wait wait = PlayState();
            co_yield wait;
        }
        co_yield engine::NextFrame;
    }
}

bool ToyStatesManagerBase::IsAnyCharPlaced() const {
    return std::ranges::any_of(std::array{Entry::Main, Entry::Secondary}, [this](Entry entry) {
        const CharControllerBase* pet = TryGetChar(entry);
        return pet && pet->IsPlacedInOccupiableObject();
    });
}

}  // namespace HubArea::Toys
