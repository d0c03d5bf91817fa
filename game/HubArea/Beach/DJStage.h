#pragma once

#include "game/HubArea/Beach/BeachAnimators.h"
#include "game/HubArea/Beach/DJState.h"

namespace HubArea::Beach {

/// A piece of the DJ booth. It follows the mood of the beach house.
class HouseSpinePart : public engine::Component {
public:
    void Play(DJState mood);

    FIELDS(HouseSpinePart, engine::Component, animator)

private:
    void OnCreated() override { Play(DJState::Idle); }

    engine::Ref<DJBoothAnimator> animator;
};

/// The floor before the booth, whose shells light up with the mood.
class DiscoFloor : public engine::Component {
public:
    void Play(DJState mood);

    FIELDS(DiscoFloor, engine::Component, animator)

private:
    void OnCreated() override { Play(DJState::Idle); }

    engine::Ref<DiscoFloorAnimator> animator;
};

}  // namespace HubArea::Beach
