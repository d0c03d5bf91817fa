/*
 * Declares the trampoline toy together with its animation names and the animator typed by them.
 * The class fills in the jump, idle and pose hooks of its sitting base, and shares one piece of
 * state between jumps and touches: the last bounce.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/SittingToyBase.h"
#include "game/Sound/Data/HomeToySound.h"

namespace HubArea::Toys {

enum class TrampolineAnimations {
    Idle = 0,
    TrampolineJump01 = 1,
    TrampolineJump02 = 2,
    TrampolineJump03 = 3,
    Light01 = 4,
    Light02 = 5,
    Light03 = 6,
    TrampolineStand = 7
};
ENUM_NAMES(TrampolineAnimations, Idle, TrampolineJump01, TrampolineJump02, TrampolineJump03, Light01, Light02,
           Light03, TrampolineStand)

SPINE_ANIMATOR(TrampolineSpineAnimator, TrampolineAnimationsDataHolder, TrampolineAnimations)

/// Throws the pet up, the higher the more it is charged, and flashes its lamps.
class Trampoline : public SittingToyBase {
public:
    void PlayScaleUpAnimation() override;

    FIELDS(Trampoline, SittingToyBase, animator, soundsPack)

private:
    engine::Wait Jump() override;
    void PlayIdle() override;
    void PlaySitPose() override;
    void OnInteractionInterrupted() override {}
    void PlayJumpSound() override;

    engine::Ref<TrampolineSpineAnimator> animator;
    engine::AssetRef<Sound::HomeToysSoundsPackData> soundsPack;

    // Zero is Idle, so until the first Jump a touch plays a faint Idle instead of a bounce.
    TrampolineAnimations currentJumpAnim{};  // how it bounced last
};

}  // namespace HubArea::Toys
