#pragma once

#include "game/HubArea/Tutorials/DelayedHubTutorialBase.h"

namespace HubArea {

/// There is food: it calls a pet from the counter, and the hand shows how to drag that to a seat, where it
/// eats.
class FoodTutorial : public DelayedHubTutorialBase {
public:
    using DelayedHubTutorialBase::DelayedHubTutorialBase;

    HubTutorials Tutorial() const override { return HubTutorials::FoodTutorial; }
    bool CanExecute() override;
    void Clear() override;

private:
    float WaitTime() const override { return 8; }
    void StartTutorial() override;
    bool CanComplete() override { return true; }
    void CompleteTutorial() override { ClearAndPointAtClaw(); }

    /// The first pet that is free for it, or else one that plays. All others stand still.
    CharControllerBase* ChooseCharacter();
    void SetupTutorial(CharControllerBase& pet);
    void ShowFood(const CharControllerBase& pet);
    engine::Routine CallPet(engine::Ref<CharControllerBase> pet);

    engine::Ref<SeatSpot> seatSpot;
    engine::RoutineHandle callRoutine;
};

}  // namespace HubArea
