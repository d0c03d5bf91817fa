#pragma once

#include "engine/tweens/Tween.h"
#include "game/Enums/Directions.h"
#include "game/HubArea/Chars/Intentions/IntentionBase.h"

namespace HubArea {

/// A grown pet sweeps the floor: here and there, with a rest when it gets hot, and then it puts the broom
/// away. It takes no notice of being carried about in between.
class BroomIdleIntention : public IntentionBase {
public:
    using IntentionBase::IntentionBase;

    engine::Vec3 targetPosition{0};  // where it sweeps; set it before the start

    void Start() override;
    void End() override;

private:
    enum class CleaningState { Cleaning, Resting, Walking, InDragState };

    void OnStateChange(CharState state) override;
    void OnArrival();

    void TakeBroom();
    void PutBroomAway();

    /// One that differs from the last one.
    void BeginNextStep();
    void BeginStep(CleaningState step);
    void Clean();
    void Rest();
    void WalkOn();
    /// Some strokes to one side, now or after what the pet plays.
    void Sweep(Enums::Directions direction, bool isAtOnce);
    void EndStepAfter(float time);

    CleaningState cleaningState{};
    int stateChange = 0;             // how many steps it has begun
    bool isCleaningStarted = false;  // it holds the broom
    Enums::Directions currentDirection{};
    engine::Tween stepEnd;
};

}  // namespace HubArea
