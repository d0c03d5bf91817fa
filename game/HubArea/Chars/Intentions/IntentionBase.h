#pragma once

#include "engine/base/Maths.h"
#include "engine/base/Tracked.h"
#include "game/HubArea/Chars/States/CharState.h"

namespace HubArea {

class CharControllerBase;

/// What a pet has in mind over several of its states. It listens to the changes of the pet's state, and gives
/// the pet targets, triggers and things to play. Every pet has one object of each kind, used again and again;
/// its IntentionsManager runs one of them at a time. One that is over switches the pet to None. As it stands
/// it does nothing: then the pet is only busy, or free.
class IntentionBase : public engine::Tracked {
public:
    explicit IntentionBase(CharControllerBase& character) : character(character) {}

    virtual void Start();
    /// In every frame.
    virtual void Update() {}
    /// Another intention takes its place. The pet's current one is already that other one.
    virtual void End();

    /// Acts at once on the state that the pet is in.
    void ForceUpdateStateChange();

protected:
    virtual void OnStateChange(CharState) {}

    /// Ends what a pet plays that stands about.
    void StandStill();

    /// Whether the pet has just walked to this place. Where another pet stands there already it has ended
    /// beside it.
    bool HasWalkedTo(engine::Vec3 place) const;
    /// Over the floor, as it is for all places of pets.
    float DistanceTo(engine::Vec3 place) const;

    CharControllerBase& character;

private:
    void HandleStateChange(CharState, CharState newState) { OnStateChange(newState); }
};

}  // namespace HubArea
