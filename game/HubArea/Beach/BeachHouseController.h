#pragma once

#include "game/HubArea/Beach/Crab.h"
#include "game/HubArea/Beach/DJStage.h"
#include "game/HubArea/House/HouseController.h"

namespace HubArea::Beach {

/// The house of the beach, with turntables before it. Every few seconds a tune begins or ends there; while
/// the pets have a party, everybody dances.
class BeachHouseController : public House::HouseController {
public:
    void InitializeCapsuleSpots() override;
    void UpdateManually() override;

    void HandleCelebrationStart() override { ChangeState(DJState::Party); }
    void HandleCelebrationEnd() override { ChangeState(DJState::Idle); }

    DJState Mood() const { return djState; }

    FIELDS(BeachHouseController, House::HouseController, nonInteractableChars, crabs, djBoothParts,
           discoFloor, stateChangeTimeRange)

private:
    void ChangeState(DJState mood);

    std::vector<engine::Ref<NonInteractableHouseChar>> nonInteractableChars;
    std::vector<engine::Ref<Crab>> crabs;  // those of them that are crabs
    std::vector<engine::Ref<HouseSpinePart>> djBoothParts;
    engine::Ref<DiscoFloor> discoFloor;
    engine::Vec2 stateChangeTimeRange{0};  // seconds between two moods

    float timeToChangeState = 0;
    DJState djState{};
};

}  // namespace HubArea::Beach
