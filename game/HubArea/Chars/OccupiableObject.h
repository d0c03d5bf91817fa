#pragma once

#include "game/HubArea/Chars/ActionRestriction.h"
#include "game/HubArea/Chars/Slot.h"
#include "game/HubArea/Things/InteractableWorldObject.h"

namespace HubArea {

/// A thing that pets sit in or play with: a toy, a seat, a tree. It has one slot for each pet that fits. Who
/// brings a pet in or takes it out goes through OccupiableObjectsHelper, which tells the pet as well.
class OccupiableObject : public InteractableWorldObject {
public:
    /// The manager that owns it calls this once, when the scene is loaded.
    virtual void Init();

    // ---- What may come in

    virtual bool IsOccupied() const = 0;
    virtual bool IsOccupiable() const { return !IsOccupied() && Owner().IsActive(); }
    /// Whether pets may also come by themselves.
    virtual bool IsAutoOccupancyEnabled() const { return IsOccupiable(); }
    bool WasRecentlyOccupiedByChar(const CharControllerBase& pet) const;
    /// What a pet must be free to do when it comes by itself.
    virtual ActionRestriction RequiredAction() const { return ActionRestriction::CanOccupyToy; }

    bool isReserved = false;  // a pet is on its way here

    // ---- Pets in it

    /// Seats the pet in the first free slot.
    virtual void BeginInteraction(CharControllerBase& pet);
    /// Lets the pet go where it is. Immediately: another pet, which has come of it by a merge, takes its slot
    /// within the same moment.
    virtual void StopInteraction(CharControllerBase& pet, bool immediately);
    /// Everything rests until ReinitializeState.
    virtual void InterruptInteraction() { isInterrupted = true; }
    virtual void ReinitializeState();
    bool IsInterrupted() const { return isInterrupted; }

    /// The pets in it have only just come, for all that they know.
    void ResetCharsTimer();

    // ---- Slots. Questions give the first one that fits, or none.

    int SlotsCount() const { return static_cast<int>(slots.size()); }
    int GetOccupiedSlotCount() const;
    bool IsAnySlotEmpty() const { return GetOccupiedSlotCount() < SlotsCount(); }
    bool AreAllSlotsEmpty() const { return GetOccupiedSlotCount() == 0; }
    bool IsOccupiedByChar(const CharControllerBase& pet) const { return TryGetSlotOfChar(pet) != nullptr; }

    const Slot* TryGetSlot(Entry entry) const;
    const Slot* TryGetEmptySlot() const;
    const Slot* TryGetOccupiedSlot() const;
    const Slot* TryGetSlotOfChar(const CharControllerBase& pet) const;
    CharControllerBase* TryGetChar(Entry entry) const;
    /// Where the next pet would sit, when pets may come by themselves.
    std::optional<engine::Vec3> TryGetTargetOfEmptySlot() const;

    FIELDS(OccupiableObject, InteractableWorldObject, slots)

protected:
    /// Puts the pet back to where it sits. Nothing when there is none.
    void SnapCharToTarget(Entry entry);

    /// For so many seconds of real time, the pet that has just left can't come back. There is only one such
    /// pet at a time.
    void BeginUnoccupancySequence(CharControllerBase& pet, float delay);
    void FinishUnoccupancySequence();
    virtual void OnUnoccupancySequenceFinished(CharControllerBase& pet);

private:
    std::vector<Slot> slots;

    bool isInterrupted = false;
    engine::Ref<CharControllerBase> previousChar;  // has just left
    engine::Tween resetTween;                      // lets it come again
};

}  // namespace HubArea
