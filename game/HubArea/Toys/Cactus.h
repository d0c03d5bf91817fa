#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/JumpingToyBase.h"
#include "game/HubArea/Toys/WaterSplashHandler.h"
#include "game/Sound/Data/HomeToySound.h"

namespace HubArea::Toys {

enum class CactusAnimations {
    Blink = 0,
    Bloom01 = 1,
    Bloom02 = 2,
    Dance = 3,
    IdleDry = 4,
    IdleWatered01 = 5,
    IdleWatered02 = 6,
    OnSplash = 7,
    Sprayer = 8,
    Unbloom01 = 9,
    Unbloom02 = 10,
    SprayerStand = 11
};
ENUM_NAMES(CactusAnimations, Blink, Bloom01, Bloom02, Dance, IdleDry, IdleWatered01, IdleWatered02, OnSplash,
           Sprayer, Unbloom01, Unbloom02, SprayerStand)

SPINE_ANIMATOR(CactusSpineAnimator, CactusAnimationsDataHolder, CactusAnimations)

enum class CactusToyState { Idle, Jump };

/// A pet bounces on the sprayer and waters the cactus, which makes something of each jet, blooms more and
/// more and in the end dances. Its flowers bring one visitor after the other. When the pet leaves, it
/// breathes the water out again. Movements of the cactus name the sounds that belong to their moments.
class Cactus : public JumpingToyBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    /// A pet that only stands on the sprayer bounces at once. Otherwise the sprayer squirts without it.
    void OnTouchStart() override;

    FIELDS(Cactus, JumpingToyBase, animator, sitTarget, soundsPack, waterFXManager, cactusFaceSplashParticle,
           cactusUnbloomSquirtTransform, sprayerTransform)

private:
    enum class Stage { Dry, Bloom1, Bloom2, Dance };

    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase& pet) override;
    void OnInteractionInterrupted() override;
    void OnInteractionResumed() override;
    void PlayJumpSound() override;

    void Begin(CharControllerBase& pet);
    engine::Wait Stand();
    engine::Wait Jump();
    void StandOnSprayer(CharControllerBase& pet);
    void Splash();
    void Squirt();
    bool Answer();  // false while it is busy with the one before
    void Bloom();
    void Unbloom();
    void FinishUnbloom();
    void PlayStageIdle();
    void LetVisit();
    void Hear(const engine::TrackEntryPtr& movement);

    engine::Ref<CactusSpineAnimator> animator;
    engine::Ref<engine::Transform> sitTarget;  // where the pet stands between its jumps
    engine::AssetRef<Sound::HomeToysSoundsPackData> soundsPack;
    WaterSplashHandler waterFXManager;
    engine::Ref<engine::ParticleSystem> cactusFaceSplashParticle;
    engine::Ref<engine::Transform> cactusUnbloomSquirtTransform;  // where it breathes out
    engine::Ref<engine::Transform> sprayerTransform;              // where the sprayer squirts

    CactusToyState customState{};  // what the pet does next
    Stage stage{};
    int splashCount = 0;       // in this stage
    float exhaleStrength = 0;  // of the next jet, when it breathes out
};

}  // namespace HubArea::Toys
