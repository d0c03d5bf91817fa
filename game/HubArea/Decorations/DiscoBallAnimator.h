#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "engine/effects/ParticleSystem.h"
#include "game/Animation/Character/CharAnimations.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Decorations/PlayfulDecoration.h"
#include "game/Sound/Data/EffectSound.h"
#include "game/Sound/Data/PartySound.h"

namespace HubArea::Decorations {

enum class DiscoBallAnimation {
    Appear = 0,
    Hide = 1,
    Idle = 2,
    ColorPattern1 = 3,
    ColorPattern2 = 4,
    ColorPattern3 = 5,
    ColorPattern4 = 6,
    ColorPattern5 = 7,
    Tapped = 8
};
ENUM_NAMES(DiscoBallAnimation, Appear, Hide, Idle, ColorPattern1, ColorPattern2, ColorPattern3, ColorPattern4,
           ColorPattern5, Tapped)

SPINE_ANIMATOR(DiscoBallSpineAnimator, DiscoBallAnimationsDataHolder, DiscoBallAnimation)

/// The ball of a party. Its lights run in one pattern after the other, and one pet sits on it. With it come
/// the lamps and the cake, whose movement is the programme of the evening.
class DiscoBallAnimator : public DecorationAnimatorBase {
public:
    /// What all guests do together from now on.
    engine::Event<void(Animation::CharAnimations)> DanceBegun;

    void PlayAppearAnimation() override;
    void PlayIdleAnimation() override;
    void PlayClickAnimation() override;
    /// Gives its length in seconds.
    float PlayHideAnimation();

    engine::Transform& CharacterPoint() const { return *characterPoint; }

    /// One more lamp shines on this place for a moment.
    void ShineOn(engine::Vec3 place);

    FIELDS(DiscoBallAnimator, DecorationAnimatorBase, spineAnimator, sparklesFX, glowRenderer, characterPoint,
           lamps, spotlight, cake, soundsPack)

private:
    void QueueColorPatterns();

    engine::Ref<DiscoBallSpineAnimator> spineAnimator;
    engine::Ref<engine::ParticleSystem> sparklesFX;
    engine::Ref<engine::SpriteRenderer> glowRenderer;
    engine::Ref<engine::Transform> characterPoint;
    engine::Ref<engine::SkeletonRenderer> lamps;
    engine::Ref<engine::SkeletonRenderer> spotlight;
    engine::Ref<engine::SkeletonRenderer> cake;
    engine::AssetRef<Sound::EffectSoundsPackData> soundsPack;
    bool isLeaving = false;
};

/// Toots when it is tapped.
class DiscoBall : public PlayfulDecoration {
public:
    FIELDS(DiscoBall, PlayfulDecoration, partySounds)

private:
    float CooldownTime() const override { return 0.9f; }
    void PlayTapEffect() override;

    engine::AssetRef<Sound::PartySoundsPackData> partySounds;
};

}  // namespace HubArea::Decorations
