#pragma once

#include "game/HubArea/Tutorials/DelayedHubTutorialBase.h"

namespace HubArea {

/// There is food: the hand shows how to drag a pet to a seat, where it eats.
class FoodTutorial : public DelayedHubTutorialBase {
public:
    using DelayedHubTutorialBase::DelayedHubTutorialBase;

    HubTutorials Tutorial() const override { return HubTutorials::FoodTutorial; }
    bool CanExecute() override;
    void Clear() override;

private:
    float WaitTime() const override { return 8; }
    void StartTutorial() override;
    bool CanComplete() override { return stage.IsUp(); }
    void CompleteTutorial() override { ClearAndPointAtClaw(); }

    /// The first pet that is free for it. All others stand still.
    CharControllerBase* ChooseCharacter();
    void SetupTutorial(CharControllerBase& pet);

    engine::Ref<SeatSpot> seatSpot;
};

}  // namespace HubArea
