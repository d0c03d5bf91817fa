#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Animation/Claw/BasicClawAnimator.h"

namespace ClawMinigame {

/// Something that the claw does to pass the time.
struct ClawHabit {
    std::string face;  // the movement of its face, which also has the things that it plays with
    std::vector<Animation::ClawAnimationData> steps;

    FIELDS(ClawHabit, engine::NoBase, face, steps)
};

/// The basic claw with a face. That plays a movement with the name of the claw's own animation, and Proud as
/// soon as the claw holds something. While it hangs there, its habits take turns.
class LivelyClawAnimator : public Animation::BasicClawAnimator {
public:
    void PlayIdleAnimation() override;
    void SetSortingLayer(engine::SortingLayer layer) override;
    /// Its owner tells it once a frame.
    void ShowWhetherItHolds(bool isHoldingNow);

    FIELDS(LivelyClawAnimator, Animation::BasicClawAnimator, face, habits, emptyHanded)

private:
    engine::TweenSequence MakeIdleLoop() override;
    engine::TweenSequence PlayTweenSequence(Animation::ClawAnimationType type,
                                            const Animation::ClawAnimationData& step) override;
    void OnColorOverlayUpdate(const engine::Color& color) override;

    engine::Ref<engine::SkeletonRenderer> face;
    std::vector<ClawHabit> habits;
    ClawHabit emptyHanded;  // after a grab that brought nothing

    Animation::ClawAnimationType shownAnimation{};
    size_t nextHabit = 0;
    bool isHolding = false;
    bool isEmptyHanded = false;
};

}  // namespace ClawMinigame
