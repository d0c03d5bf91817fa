#pragma once

#include <string>

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Animation/Claw/ClawAnimatorBase.h"

namespace ClawMinigame {

/// Something that a claw does to pass the time.
template <class Keyframe>
struct ClawHabit {
    std::string face;  // the movement of its face, which also has the things that it plays with
    std::vector<Keyframe> steps;

    FIELDS(ClawHabit, engine::NoBase, face, steps)
};

/// An animator whose claw has a face. That plays a movement with the name of the claw's own animation. While
/// the claw hangs there, its habits take turns; the next visit goes on from there.
template <class Animator, class Keyframe>
class WithHabits : public Animator {
public:
    FIELDS(WithHabits, Animator, face, habits)

protected:
    std::optional<engine::TweenSequence> MakeSequence(Animation::ClawAnimationType type) override {
        std::optional<engine::TweenSequence> sequence = Animator::MakeSequence(type);
        if (sequence) {
            face->Play(engine::NameOf(type));
        }
        return sequence;
    }

    virtual const ClawHabit<Keyframe>& NextHabit() { return habits[nextHabit++ % habits.size()]; }
    virtual void PlayHabit(const std::string& name) { face->Play(name); }

    void OnColorOverlayUpdate(const engine::Color& color) override {
        Animator::OnColorOverlayUpdate(color);
        face->fill = color;
    }

    engine::SkeletonRenderer& Face() const { return *face; }

private:
    engine::TweenSequence MakeIdleLoop() override {
        const ClawHabit<Keyframe>& habit = NextHabit();
        PlayHabit(habit.face);
        engine::TweenSequence sequence = this->PlaySteps(Animation::ClawAnimationType::Idle, habit.steps);
        sequence.OnComplete(this, [this] { this->LoopIdle(); });
        return sequence;
    }

    engine::Ref<engine::SkeletonRenderer> face;
    std::vector<ClawHabit<Keyframe>> habits;
    static inline size_t nextHabit = 0;  // for all claws of its kind
};

}  // namespace ClawMinigame
