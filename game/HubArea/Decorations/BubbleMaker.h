/*
 * Splits the bubble maker in two: an animator that owns the routine for its own bubbles, and the
 * decoration that answers the finger and starts the larger effects of a tap.
 */
#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Decorations/PlayfulDecoration.h"

namespace HubArea::Decorations {

enum class BubbleMakerAnimation { Idle = 0, ShootBubbles = 1 };
ENUM_NAMES(BubbleMakerAnimation, Idle, ShootBubbles)

SPINE_ANIMATOR(BubbleMakerSpineAnimator, BubbleMakerAnimationsDataHolder, BubbleMakerAnimation)

/// Blows bubbles by itself from time to time, until somebody taps it.
class BubbleMakerAnimator : public DecorationAnimatorBase {
public:
    void PlayIdleAnimation() override;
    void PlayClickAnimation() override;

    FIELDS(BubbleMakerAnimator, DecorationAnimatorBase, spineAnimator, bubblesFX, soundsPack)

private:
    engine::Routine ShootBubbles();

    engine::Ref<BubbleMakerSpineAnimator> spineAnimator;
    engine::Ref<engine::ParticleSystem> bubblesFX;
    engine::AssetRef<Sound::EffectSoundsPackData> soundsPack;

    // Kept so that both idle and click can stop the running routine before they use the animator.
    engine::RoutineHandle animationRoutine;
};

/// A tap fills the whole view with bubbles.
class BubbleMaker : public PlayfulDecoration {
public:
    void OnTouchStart() override { PlayScaleUpAnimation(); }

    FIELDS(BubbleMaker, PlayfulDecoration, bubbleClickAppearFX)

private:
    // The same number as BLOW_TIME in BubbleMaker.cpp, which times the tweens of a tap. They are
    // separate constants, so change them together.
    float CooldownTime() const override { return 2.7f; }
    void PlayTapEffect() override;
    void BlowOverCamera();
    void BlowFromRing();

    engine::Ref<engine::ParticleSystem> bubbleClickAppearFX;
};

}  // namespace HubArea::Decorations
