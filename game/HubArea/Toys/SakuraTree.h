#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/objects/Routine.h"
#include "game/Animation/Character/CharAnimations.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Chars/OccupiableObject.h"

namespace HubArea::Toys {

enum class SakuraTreeAnimation { Idle = 0, Click = 1 };
ENUM_NAMES(SakuraTreeAnimation, Idle, Click)

SPINE_ANIMATOR(SakuraTreeSpineAnimator, SakuraTreeAnimationsDataHolder, SakuraTreeAnimation)

/// A tree that is also an armchair. Whoever sits in it sleeps, dozes or has a drink. It is no toy: nothing
/// can be charged here.
class SakuraTree : public OccupiableObject {
public:
    void Init() override;
    bool IsOccupied() const override { return !IsAnySlotEmpty(); }
    float ScaleOnTouch() const override { return 1.1f; }

    void BeginInteraction(CharControllerBase& pet) override;
    void StopInteraction(CharControllerBase& pet, bool immediately) override;
    void InterruptInteraction() override;
    /// Whoever was in it gets up.
    void ReinitializeState() override;
    void OnTouchEnd() override;

    FIELDS(SakuraTree, OccupiableObject, sleepRightSide, animator, petals)

private:
    engine::Routine Rest(engine::Ref<CharControllerBase> pet);

    bool sleepRightSide = false;  // whether pets look to the right
    engine::Ref<SakuraTreeSpineAnimator> animator;
    engine::Ref<engine::ParticleSystem> petals;  // that every tap shakes off

    engine::RoutineHandle rest;
    std::optional<Animation::CharAnimations> lastAnimation;
};

}  // namespace HubArea::Toys
