#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "engine/effects/ParticleSystem.h"
#include "game/Animation/Character/CharAnimations.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Decorations/DecorationAnimatorBase.h"
#include "game/Sound/Data/EffectSound.h"

namespace HubArea::Decorations {

enum class DiscoBallAnimation {
    Appear = 0,
    Hide = 1,
    Idle = 2,
    ColorPattern1 = 3,
    ColorPattern2 = 4,
    ColorPattern3 = 5,
    ColorPattern4 = 6,
    ColorPattern5 = 7
};
ENUM_NAMES(DiscoBallAnimation, Appear, Hide, Idle, ColorPattern1, ColorPattern2, ColorPattern3, ColorPattern4,
           ColorPattern5)

SPINE_ANIMATOR(DiscoBallSpineAnimator, DiscoBallAnimationsDataHolder, DiscoBallAnimation)

/// The ball of a party. Its lights run in one pattern after the other, and one pet sits on it. With it come
/// the lamps and the cake, whose movement is the programme of the evening.
class DiscoBallAnimator : public DecorationAnimatorBase {
public:
    /// What all guests do together from now on.
    engine::Event<void(Animation::CharAnimations)> DanceBegun;

    void PlayAppearAnimation() override;
    void PlayIdleAnimation() override;
    /// Gives its length in seconds.
    float PlayHideAnimation();

    engine::Transform& CharacterPoint() const { return *characterPoint; }

    FIELDS(DiscoBallAnimator, DecorationAnimatorBase, spineAnimator, sparklesFX, glowRenderer, characterPoint,
           lamps, cake, soundsPack)

private:
    void QueueColorPatterns();

    engine::Ref<DiscoBallSpineAnimator> spineAnimator;
    engine::Ref<engine::ParticleSystem> sparklesFX;
    engine::Ref<engine::SpriteRenderer> glowRenderer;
    engine::Ref<engine::Transform> characterPoint;
    engine::Ref<engine::SkeletonRenderer> lamps;
    engine::Ref<engine::SkeletonRenderer> cake;
    engine::AssetRef<Sound::EffectSoundsPackData> soundsPack;
};

}  // namespace HubArea::Decorations
