#pragma once

#include "game/Animation/Claw/BasicClawAnimator.h"
#include "game/ClawMinigame/Claws/WithHabits.h"

namespace ClawMinigame {

/// The basic claw with a face, which is Proud as soon as the claw holds something.
class LivelyClawAnimator : public WithHabits<Animation::BasicClawAnimator, Animation::ClawAnimationData> {
    using Base = WithHabits<Animation::BasicClawAnimator, Animation::ClawAnimationData>;
    using Habit = ClawHabit<Animation::ClawAnimationData>;

public:
    void PlayIdleAnimation() override;
    void SetSortingLayer(engine::SortingLayer layer) override;
    /// Its owner tells it once a frame.
    void ShowWhetherItHolds(bool isHoldingNow);

    FIELDS(LivelyClawAnimator, Base, emptyHanded)

private:
    const Habit& NextHabit() override {
        return std::exchange(isEmptyHanded, false) ? emptyHanded : Base::NextHabit();
    }

    Habit emptyHanded;  // after a grab that brought nothing

    bool isHolding = false;
    bool isEmptyHanded = false;
};

}  // namespace ClawMinigame
