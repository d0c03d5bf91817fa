#pragma once

#include "engine/objects/Transform.h"

namespace HubArea::Beach {

class BeachHouseController;

/// Somebody who lives at the beach house and is no pet. It dances as the mood of the house wants, and now and
/// then takes a walk to both sides of its place.
class NonInteractableHouseChar : public engine::Component {
public:
    /// Without a house it has no mood to follow.
    virtual void Init(const BeachHouseController& house);

    void PlayIdle() { ChangeMood(States::Idle); }
    void PlayActive() { ChangeMood(States::Active); }
    void PlayParty() { ChangeState(States::Party); }

    FIELDS(NonInteractableHouseChar, engine::Component, walkSpeed, minMaxXPositions)

protected:
    enum class States { Idle, Active, Walking, Party };
    using Arrival = engine::Callback<void()>;

    virtual void PlayIdleAnimation() = 0;
    virtual void PlayActiveAnimation() = 0;
    virtual void PlayPartyAnimation() = 0;
    virtual void PlayPartyEndAnimation() {}
    virtual void PlayWalkAnimation() = 0;
    virtual void ArrivedInDJSpot();

    void ChangeState(States next);

    /// From now on its place is where it stands.
    void SetDefaultPosition() { defaultPosition = GetTransform().Position(); }
    engine::Vec3 DefaultPosition() const { return defaultPosition; }

    /// False when it has set out instead, home or for a walk.
    bool TryStayToIdle();
    /// False when it is elsewhere and has to go to its place first.
    bool TryStayToDance();

private:
    void ChangeMood(States next);
    void WalkTo(float x, Arrival onArrival);
    void WalkToDefaultPosition(Arrival onArrival);
    void WalkFromSideToSide(Arrival onArrival);

    float walkSpeed = 1;               // units per second
    engine::Vec2 minMaxXPositions{0};  // how far to each side its walks lead

    engine::Vec3 defaultPosition{0};
    engine::Ref<const BeachHouseController> houseController;
    States lastState = States::Idle;
    States state = States::Idle;
    bool inDefaultPos = true;
    engine::Tween moveTween;
};

}  // namespace HubArea::Beach
