#include "game/HubArea/Toys/Cactus.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea::Toys {

using enum CactusAnimations;
using Sound::HomeToySound;

namespace {

enum Track { FULL, MOVEMENT, EMOTION, INTENSITY, SPRAYER };
constexpr const char* SPRAY_EVENT = "VFX_Spray";
constexpr int VISITORS = 3;  // in IdleWatered02, each for the same time

}  // namespace

void Cactus::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    constexpr int SPLASHES = 5;
    JumpingToyBase::InitToy(energyAccumulationData);
    waterFXManager.Init(Owner(), SPLASHES);
    PlayStageIdle();
}

void Cactus::OnTouchStart() {
    JumpingToyBase::OnTouchStart();
    CharControllerBase* pet = TryGetChar(Entry::Main);
    if (pet && IsOccupied() && !IsInterrupted() &&
        animator->IsAnimationPlayedOnTrack(SprayerStand, SPRAYER)) {
        customState = CactusToyState::Jump;
        StartSequence();
    }
}

// ---- The pet

void Cactus::OnInteractionStarted(CharControllerBase& pet) {
    Begin(pet);
}

void Cactus::OnInteractionResumed() {
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        Begin(*pet);
    }
}

void Cactus::Begin(CharControllerBase& pet) {
    customState = engine::Random::CoinToss() ? CactusToyState::Idle : CactusToyState::Jump;
    SnapCharToTarget(Entry::Main);
    pet.Animator().PlayAnimation(Animation::CharAnimations::Idle, true);
    StandOnSprayer(pet);
}

void Cactus::StandOnSprayer(CharControllerBase& pet) {
    constexpr float SIT_ANIM_TRANSITION_TIME = 0.15f;
    pet.GetTransform().KillTweens();
    pet.GetTransform()
        .TweenPosition(sitTarget->Position(), SIT_ANIM_TRANSITION_TIME)
        .SetEase(engine::Ease::OutBack);
    animator->PlayAnimationOnTrack(SprayerStand, SPRAYER);
}

engine::Wait Cactus::PlayState() {
    SnapCharToTarget(Entry::Main);
    const bool isJumping = std::exchange(customState, CactusToyState::Jump) == CactusToyState::Jump;
    return isJumping ? Jump() : Stand();
}

engine::Wait Cactus::Stand() {
    constexpr float SIT_ANIM_LOOP_TIME = 1;
    animator->ClearTrack(MOVEMENT);
    animator->ClearTrackAndResetPose(SPRAYER);
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        StandOnSprayer(*pet);
    }
    PlayStageIdle();
    ToggleShadow(false);
    return engine::Seconds(SIT_ANIM_LOOP_TIME);
}

engine::Wait Cactus::Jump() {
    constexpr float DANCE_MIX = 0.25f;
    Splash();
    PlayStageIdle();
    if (stage == Stage::Dance) {
        if (!animator->IsAnimationPlayedOnTrack(Dance, INTENSITY)) {
            if (const auto dance = animator->PlayAnimationOnTrack(Dance, INTENSITY, true)) {
                dance->mixDuration = DANCE_MIX;
            }
        }
        if (const auto dance = animator->CurrentTrack(INTENSITY)) {
            dance->alpha = ByCharge(0.5f, 1.3f);
        }
    }
    const auto sprayer = animator->PlayAnimationOnTrack(Sprayer, SPRAYER);
    if (sprayer) {
        sprayer->alpha = ByCharge(1, 1.8f);
    }
    return OnJumpState(sprayer);
}

void Cactus::PlayJumpSound() {
    SoundHandler().PlaySound(HomeToySound::CactusJump, soundsPack, 1);
}

// ---- The cactus

void Cactus::Splash() {
    constexpr int SPLASHES_FOR_STAGE = 15;
    animator->PlayAnimationOnTrack(OnSplash, EMOTION);
    cactusFaceSplashParticle->Play();
    waterFXManager.PlayDiagonalEffect(*sprayerTransform);
    ++splashCount;
    if (splashCount >= SPLASHES_FOR_STAGE && stage < Stage::Dance) {
        splashCount = 0;
        Bloom();
    }
}

void Cactus::Bloom() {
    stage = static_cast<Stage>(static_cast<int>(stage) + 1);
    if (stage == Stage::Dance) {
        return PlayStageIdle();
    }
    const bool isFirst = stage == Stage::Bloom1;
    animator->ClearTrack(EMOTION);
    animator->ClearTrackAndResetPose(FULL);
    SoundHandler().PlaySound(isFirst ? HomeToySound::CactusBloom01 : HomeToySound::CactusBloom02, soundsPack,
                             1);
    if (const auto bloom = animator->PlayAnimationOnTrack(isFirst ? Bloom01 : Bloom02, FULL)) {
        bloom->mixDuration = 0;
        bloom->Completed.Subscribe(this, [this] {
            animator->ClearTrack(FULL);
            PlayStageIdle();
        });
    }
}

void Cactus::PlayStageIdle() {
    const bool isBlooming = animator->IsAnimationPlayedOnTrack(Bloom01, FULL) ||
                            animator->IsAnimationPlayedOnTrack(Bloom02, FULL);
    CactusAnimations idle = IdleWatered02;
    if (stage == Stage::Dry) {
        idle = IdleDry;
    } else if (stage == Stage::Bloom1) {
        idle = IdleWatered01;
    }
    if (isBlooming || animator->IsAnimationPlayedOnTrack(idle, MOVEMENT)) {
        return;
    }
    if (const auto entry = animator->PlayAnimationOnTrack(idle, MOVEMENT, true)) {
        entry->mixDuration = 0;
        if (idle == IdleWatered02) {
            // Few pets stay long enough for all visitors, so each time another one may come first.
            const int visitor = engine::Random::Below(VISITORS);
            entry->trackTime = entry->Length() * static_cast<float>(visitor) / VISITORS;
        }
    }
}

void Cactus::OnInteractionEnded(CharControllerBase& pet) {
    JumpingToyBase::OnInteractionEnded(pet);
    animator->ClearTrackAndResetPose(FULL);
    animator->ClearTrackAndResetPose(SPRAYER);
    Unbloom();
}

void Cactus::OnInteractionInterrupted() {
    animator->ClearTrackAndResetPose(FULL);
    animator->ClearTrackAndResetPose(MOVEMENT);
    Unbloom();
}

void Cactus::Unbloom() {
    constexpr float INITIAL_EXHALE_STRENGTH = 0.3f;
    animator->ClearTrack(INTENSITY);
    animator->ClearTrack(MOVEMENT);
    animator->ClearTrackAndResetPose(EMOTION);
    if (stage == Stage::Dry) {
        return FinishUnbloom();
    }
    const auto unbloom = animator->PlayAnimationOnTrack(stage == Stage::Bloom1 ? Unbloom01 : Unbloom02, FULL);
    stage = Stage::Dry;
    splashCount = 0;
    if (!unbloom) {
        return FinishUnbloom();
    }
    SoundHandler().PlaySound(HomeToySound::CactusUnBloom, soundsPack, 1);
    exhaleStrength = INITIAL_EXHALE_STRENGTH;
    unbloom->mixDuration = 0;
    unbloom->Reached.Subscribe(this, [this](const std::string& name) {
        if (name == SPRAY_EVENT) {
            waterFXManager.PlayEffect(*cactusUnbloomSquirtTransform, exhaleStrength);
            exhaleStrength -= 0.1f;
        }
    });
    unbloom->Completed.Subscribe(this, &Cactus::FinishUnbloom);
}

void Cactus::FinishUnbloom() {
    animator->ClearTrackAndResetPose(FULL);
    PlayStageIdle();
}

}  // namespace HubArea::Toys
