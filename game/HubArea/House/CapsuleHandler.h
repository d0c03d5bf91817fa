#pragma once

#include "engine/colliders/RoundCollider.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/effects/ParticleSystem.h"
#include "game/HubArea/House/CapsuleSpineAnimator.h"
#include "game/HubArea/Things/TouchableObjectBase.h"
#include "game/Sound/Data/CapsuleSounds.h"

namespace HubArea::House {

/// What a capsule's template is made of.
struct CapsuleParts {
    engine::Ref<engine::SpriteRenderer> hintArrow;           // points at a capsule that can be opened
    engine::Ref<engine::CapsuleCollider> hintArrowCollider;  // so that a tap on the arrow counts, too
    engine::Ref<engine::ParticleSystem> glow;
    engine::Ref<engine::ParticleSystem> sparks;  // burst when the arrow comes
    engine::Ref<engine::ParticleSystem> shine;   // ... and this when the capsule opens
    engine::Ref<CapsuleSpineAnimator> animator;

    FIELDS(CapsuleParts, engine::NoBase, hintArrow, hintArrowCollider, glow, sparks, shine, animator)
};

/// What capsules with pets and capsules with clothes have in common. Each tap brings the capsule one stage
/// further, so that more of what is in it looks out; the last one opens it. Every capsule object owns one of
/// these.
class CapsuleHandler : public engine::Tracked {
public:
    /// So loudly that its neighbours feel it.
    engine::Event<void(Sound::CapsuleSounds)> MadeNoise;

    CapsuleHandler(TouchableObjectBase& capsule, const CapsuleParts& parts, CapsuleAnimations openAnimation);

    /// Puts a new capsule on the object. A pet may sleep and hatch in its own way, in movements called after
    /// its kind, and something may grow out of its capsule.
    void Reinitialize(std::shared_ptr<engine::Skin> skin, int newStage, int newMaxStage,
                      const std::string& newKind = "");
    /// Who is touched in its sleep stirs, each time in another way, and sleeps on.
    void Stir();
    /// A neighbour has made a noise. Whatever it does, it goes on with that.
    void Bounce();
    /// Once for each capsule: it can be opened now.
    void PlayArrowHintAnimation();

    int Stage() const { return stage; }
    bool CanIncreaseStage() const { return stage < maxStage; }
    /// False when that was the last stage.
    bool TryIncreaseStage();

    /// The object is inactive afterwards.
    void OpenCapsule(const engine::AssetRef<Sound::CapsuleSoundsPackData>& sounds,
                     engine::Callback<void()> onComplete);
    bool IsCapsuleBeingOpened() const { return openSequence.IsRunning(); }

private:
    CapsuleAnimations GetCapsuleAnimationBasedOnStage() const;
    /// None when this kind does it like all others.
    std::shared_ptr<const engine::Animation> FindOwn(std::string_view movement) const;
    engine::TrackEntryPtr Play(CapsuleAnimations movement, bool isLooping);
    /// After what it does now.
    void QueueRest(float delay = 0);
    /// Those that its events name.
    void HearNoises(engine::TrackEntry& movement);
    void BobArrow();

    TouchableObjectBase& capsule;
    const CapsuleParts& parts;
    const CapsuleAnimations openAnimation;
    const engine::Vec3 scale;  // as the object stands in its template
    const float hintArrowHeight;
    const float arrowReach;  // the height of its collider
    const float arrowReachCentre;

    std::string kind;  // none for clothes
    int stage = 0;
    int maxStage = 0;
    bool isPlayingArrowHint = false;
    engine::Tween openSequence;
};

}  // namespace HubArea::House
