#pragma once

#include "engine/objects/Routine.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Toys/ToyBase.h"

namespace HubArea::Toys {

/// A toy that goes from one state to the next while a pet plays in it.
class ToyStatesManagerBase : public ToyBase {
public:
    void BeginInteraction(CharControllerBase& pet) override;
    void StopInteraction(CharControllerBase& pet, bool immediately) override;
    void InterruptInteraction() override;
    void ReinitializeState() override;

    FIELDS(ToyStatesManagerBase, ToyBase)

protected:
    /// Does what belongs to the present state, chooses the next one, and tells when that begins.
    virtual engine::Wait PlayState() = 0;
    virtual void OnInteractionStarted(CharControllerBase& pet) = 0;
    /// The last pet has left, or one was called away at once.
    virtual void OnInteractionEnded(CharControllerBase& pet) = 0;
    virtual void OnInteractionInterrupted() = 0;
    /// After an interruption, or when one of two pets has left.
    virtual void OnInteractionResumed() = 0;

    /// Begins with the present state, at once.
    void StartSequence();

    /// For a tap whose effect may be two seconds away: the pet is glad of it at once.
    void ThrillPet() const;

    /// While one pet plays alone, the other seat calls for a second one: "FreeMain" or "FreeSecondary" of the
    /// toy's skeleton, on a track of its own. Tell it whenever that may have changed.
    void UpdateFreeSeat(engine::SkeletonRenderer& toy, int track) const;

private:
    engine::Routine ProcessSequence();
    bool IsAnyCharPlaced() const;

    engine::RoutineHandle sequence;
};

}  // namespace HubArea::Toys
