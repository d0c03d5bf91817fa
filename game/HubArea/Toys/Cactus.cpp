/*
 * Lets a pet bounce on a sprayer and moves a cactus through its stages by counting splashes.
 * PlayState may stand the pet still once and then jumps each time; a jump calls Splash, which
 * raises the stage through Bloom, and the stage decides what PlayStageIdle plays. The end and the
 * interruption of an interaction both go through Unbloom, which brings the stage back to Dry.
 * Movements share one animator on separate tracks, so the order in which tracks are cleared and
 * filled matters.
 */
#include "game/HubArea/Toys/Cactus.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Toys/TapAnswer.h"

namespace HubArea::Toys {

using enum CactusAnimations;
using Sound::HomeToySound;

namespace {

// Used as Spine track indexes: a higher track is applied over the lower ones, so reordering these
// changes what covers what.
enum Track { FULL, MOVEMENT, EMOTION, INTENSITY, SPRAYER };
constexpr const char* SPRAY_EVENT = "VFX_Spray";

}  // namespace

void Cactus::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    constexpr int SPLASHES = 5;
    JumpingToyBase::InitToy(energyAccumulationData);
    waterFXManager.Init(Owner(), SPLASHES);
    // The stage is still Dry here, so this starts the looping IdleDry.
    PlayStageIdle();
}

void Cactus::OnTouchStart() {
    JumpingToyBase::OnTouchStart();
    if (!TryGetChar(Entry::Main) || !IsOccupied() || IsInterrupted()) {
        return;
    }
    if (animator->IsAnimationPlayedOnTrack(SprayerStand, SPRAYER)) {
        // Begin may have left Idle here by its coin toss. Overwriting it makes the next PlayState
        // jump instead of standing.
        customState = CactusToyState::Jump;
        // A tap while the pet is jumping squirts only if the cactus takes up a new answer. It does
        // not pass through Splash and so does not count towards the next stage.
        StartSequence();
    } else if (Answer()) {
        Squirt();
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
    // An older tween would go on moving the pet against the one begun below.
    pet.GetTransform().KillTweens();
    pet.GetTransform()
        .TweenPosition(sitTarget->Position(), SIT_ANIM_TRANSITION_TIME)
        .SetEase(engine::Ease::OutBack);
    animator->PlayAnimationOnTrack(SprayerStand, SPRAYER);
}

engine::Wait Cactus::PlayState() {
    SnapCharToTarget(Entry::Main);
    // Reads the choice and leaves Jump behind, so a pet stands at most once after each Begin. With
    // Idle chosen, the first call stands and the second jumps; with Jump chosen, the first one
    // jumps already.
    const bool isJumping = std::exchange(customState, CactusToyState::Jump) == CactusToyState::Jump;
    return isJumping ? Jump() : Stand();
}

engine::Wait Cactus::Stand() {
    constexpr float SIT_ANIM_LOOP_TIME = 1;
    // With MOVEMENT empty, PlayStageIdle below starts the idle afresh; it would leave a running
    // one alone.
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
    // Comes first because it may raise the stage, which the idle and the dance below depend on.
    Splash();
    PlayStageIdle();
    if (stage == Stage::Dance) {
        // The loop is started once and runs on through later jumps; only its strength below is set
        // anew each time.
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
    Squirt();
    // The 15th splash of a stage blooms instead of being answered. Bloom sets the count back to
    // zero, so Dry to Dance takes 3 x 15 = 45 splashes. In Dance the count has no further effect.
    if (++splashCount >= SPLASHES_FOR_STAGE && stage < Stage::Dance) {
        return Bloom();
    }
    const auto answer = animator->CurrentTrack(EMOTION);
    if (!answer || !answer->animation) {  // what it makes of the water is seen to its end
        Answer();
    }
}

void Cactus::Squirt() {
    cactusFaceSplashParticle->Play();
    waterFXManager.PlayDiagonalEffect(*sprayerTransform);
}

bool Cactus::Answer() {
    const auto answer = TapAnswer::Give(*this, animator->SpineRenderer(), engine::NameOf(OnSplash));
    if (answer) {
        Hear(answer);
    }
    return answer != nullptr;
}

void Cactus::Bloom() {
    splashCount = 0;
    stage = static_cast<Stage>(static_cast<int>(stage) + 1);
    // The last stage has no bloom movement of its own. It goes straight on with the visitors, and
    // Jump adds the dance.
    if (stage == Stage::Dance) {
        return PlayStageIdle();
    }
    const bool isFirst = stage == Stage::Bloom1;
    TapAnswer::End(*this, animator->SpineRenderer());
    animator->ClearTrackAndResetPose(FULL);
    SoundHandler().PlaySound(isFirst ? HomeToySound::CactusBloom01 : HomeToySound::CactusBloom02, soundsPack,
                             1);
    if (const auto bloom = animator->PlayAnimationOnTrack(isFirst ? Bloom01 : Bloom02, FULL)) {
        // No blending, so the bloom takes over from the idle at once.
        bloom->mixDuration = 0;
        bloom->Completed.Subscribe(this, [this] {
            // Has to come before PlayStageIdle, which does nothing while a bloom is on this track.
            animator->ClearTrack(FULL);
            PlayStageIdle();
        });
    }
}

// Can be called at any state: it keeps out of the way of a bloom and does not restart an idle that
// already runs. From Bloom2 on there is no looping idle, and LetVisit takes over.
void Cactus::PlayStageIdle() {
    if (animator->IsAnimationPlayedOnTrack(Bloom01, FULL) ||
        animator->IsAnimationPlayedOnTrack(Bloom02, FULL)) {
        return;
    }
    if (stage >= Stage::Bloom2) {
        return LetVisit();
    }
    const CactusAnimations idle = stage == Stage::Dry ? IdleDry : IdleWatered01;
    if (animator->IsAnimationPlayedOnTrack(idle, MOVEMENT)) {
        return;
    }
    if (const auto entry = animator->PlayAnimationOnTrack(idle, MOVEMENT, true)) {
        entry->mixDuration = 0;
    }
}

// One after the other. Few pets stay long enough for all of them, so the next pet sees the next ones.
void Cactus::LetVisit() {
    const auto present = animator->CurrentTrack(MOVEMENT);
    // Only an unfinished visit is left to run. A looping entry is the idle of an earlier stage and
    // is replaced at once, as is a visit that has ended.
    if (present && !present->isLooping && !present->IsComplete()) {
        return;
    }
    if (const auto visit = animator->PlayAnimationOnTrack(IdleWatered02, MOVEMENT)) {
        visit->mixDuration = 0;
        Hear(visit);
    }
}

// The name of an animation event is looked up among the names of HomeToySound. An event called
// CactusJump would play that sound; one that matches no name is passed over.
void Cactus::Hear(const engine::TrackEntryPtr& movement) {
    movement->Reached.Subscribe(this, [this](const std::string& moment) {
        if (const auto sound = engine::EnumFromName<HomeToySound>(moment)) {
            SoundHandler().PlaySound(*sound, soundsPack, 1);
        }
    });
}

void Cactus::OnInteractionEnded(CharControllerBase& pet) {
    JumpingToyBase::OnInteractionEnded(pet);
    animator->ClearTrackAndResetPose(FULL);
    animator->ClearTrackAndResetPose(SPRAYER);
    Unbloom();
}

// Unlike the end of an interaction, this leaves the SPRAYER track as it is.
void Cactus::OnInteractionInterrupted() {
    animator->ClearTrackAndResetPose(FULL);
    animator->ClearTrackAndResetPose(MOVEMENT);
    Unbloom();
}

void Cactus::Unbloom() {
    constexpr float INITIAL_EXHALE_STRENGTH = 0.3f;
    animator->ClearTrack(INTENSITY);
    animator->ClearTrack(MOVEMENT);
    TapAnswer::End(*this, animator->SpineRenderer());
    // Nothing has bloomed, so there is no movement to wait for.
    if (stage == Stage::Dry) {
        return FinishUnbloom();
    }
    // Chosen before the stage is reset below, since it depends on the stage being left. Bloom2 and
    // Dance share Unbloom02.
    const auto unbloom = animator->PlayAnimationOnTrack(stage == Stage::Bloom1 ? Unbloom01 : Unbloom02, FULL);
    stage = Stage::Dry;
    splashCount = 0;
    if (!unbloom) {
        return FinishUnbloom();
    }
    SoundHandler().PlaySound(HomeToySound::CactusUnBloom, soundsPack, 1);
    exhaleStrength = INITIAL_EXHALE_STRENGTH;
    unbloom->mixDuration = 0;
    // Each spray event lets out a weaker jet: 0.3 for the first, 0.2 for the second, 0.1 for the
    // third.
    unbloom->Reached.Subscribe(this, [this](const std::string& name) {
        if (name == SPRAY_EVENT) {
            waterFXManager.PlayEffect(*cactusUnbloomSquirtTransform, exhaleStrength);
            exhaleStrength -= 0.1f;
        }
    });
    unbloom->Completed.Subscribe(this, &Cactus::FinishUnbloom);
}

// Reached directly for a dry cactus or a movement that could not be played, otherwise when the
// unbloom completes. The stage is Dry by then, so the idle is IdleDry.
void Cactus::FinishUnbloom() {
    animator->ClearTrackAndResetPose(FULL);
    PlayStageIdle();
}

}  // namespace HubArea::Toys
