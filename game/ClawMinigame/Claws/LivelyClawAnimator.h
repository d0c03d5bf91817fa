#pragma once

#include "game/Animation/Claw/BasicClawAnimator.h"
#include "game/ClawMinigame/Claws/WithHabits.h"

namespace ClawMinigame {

/// How the basic claw begins and ends a grab. What lies between decides what is won, and is always the same.
struct GrabFrame {
    std::string face;
    std::vector<Animation::ClawAnimationData> before;
    std::vector<Animation::ClawAnimationData> after;

    FIELDS(GrabFrame, engine::NoBase, face, before, after)
};

/// The basic claw with a face, which is Proud as soon as the claw holds something. Its grabs are framed in
/// turn.
class LivelyClawAnimator : public WithHabits<Animation::BasicClawAnimator, Animation::ClawAnimationData> {
    using Base = WithHabits<Animation::BasicClawAnimator, Animation::ClawAnimationData>;
    using Habit = ClawHabit<Animation::ClawAnimationData>;

public:
    void PlayIdleAnimation() override;
    void SetSortingLayer(engine::SortingLayer layer) override;
    /// Its owner tells it once a frame.
    void ShowWhetherItHolds(bool isHoldingNow);
    /// Somebody whom it has missed makes fun of it: it stops on its way up and looks back. The grab lasts no
    /// longer for it.
    void LookBack();

    FIELDS(LivelyClawAnimator, Base, emptyHanded, grabFrames, looksBack)

private:
    const Habit& NextHabit() override;
    std::optional<engine::TweenSequence> MakeSequence(Animation::ClawAnimationType type) override;

    std::vector<Habit> emptyHanded;  // after a grab that brought nothing
    std::vector<GrabFrame> grabFrames;
    std::vector<Habit> looksBack;  // each from the lift-off to the end of the grab

    bool isHolding = false;
    bool isEmptyHanded = false;
};

}  // namespace ClawMinigame
