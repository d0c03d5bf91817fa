/*
 * Plays the party of an area as one timed routine. StartSequence launches Celebrate, which dims
 * the world around the pets and the disco ball, lays the party music over the area's own, lowers
 * the ball and later takes it away. The disco ball's animator announces each dance, and
 * LetGuestsDance passes it on to the pets. The sequence announces its end well before the routine
 * is over, while isPlaying lasts until the ball is gone.
 */
#include "game/HubArea/Sequences/PartySequenceController.h"

#include "game/HubArea/Chars/Intentions/CelebrationIntention.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Decorations/DiscoBallAnimator.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace HubArea::Sequences {

using Animation::CharAnimations;
using Effects::EffectType;
using engine::Ease;
using engine::Seconds;
using engine::Vec3;
using Sound::PartySound;

namespace {

constexpr int AREA_TRACK = 0;
constexpr int PARTY_TRACK = 1;
constexpr float PARTY_MUSIC_VOLUME = 0.5f;  // of the area's own music
constexpr float DISCO_BALL_HIDDEN_Y = 7.55f;

// The area's music is the same scene after scene.
void EndPartyMusic() {
    // This is also reached from OnDestroyed, when the sound manager may already be gone.
    if (Sound::SoundManager::HasInstance()) {
        Sound::SoundManager::Instance().StopMusic(PARTY_TRACK);
        Sound::SoundManager::Instance().SetMusicVolume(1, AREA_TRACK);
    }
}

}  // namespace

void PartySequenceController::Init(const SequenceServices& services) {
    Area().InitCelebrationSpots();
    pombitsManager = services.pombitsManager;
    decorationsManager = services.decorationsManager;
    fxManager = services.fxManager;
    worldFade = services.worldFade;
    soundtrackData = services.soundtrackData;
}

void PartySequenceController::OnDestroyed() {
    // Leaving the scene in mid-party stops the routine short of its own clean-up, and the area's
    // music would stay at half volume.
    if (isPlaying) {
        EndPartyMusic();
    }
}

void PartySequenceController::StartSequence(engine::Callback<void()> whenEnded) {
    // Two celebrations must not run side by side, as they would share the music tracks and the
    // spots.
    celebrationSequence.Stop();
    isPlaying = true;
    celebrationSequence = StartRoutine(Celebrate(std::move(whenEnded)));
}

// The ball comes down at 5 seconds, interface and input return at 5 + 6 = 11, the ball starts to
// leave at 11 + 10 = 21, and whenEnded is called once its hiding animation has played out.
engine::Routine PartySequenceController::Celebrate(engine::Callback<void()> whenEnded) {
    constexpr float DISCO_BALL_APPEAR_DELAY = 5;
    constexpr float MAIN_PARTY_TIME = 6;
    constexpr float DISCO_BALL_HIDE_DELAY = 10;
    constexpr float PETS_GO_ON = 11;
    constexpr float DISCO_BALL_Z = 12.95f;
    constexpr float DISCO_BALL_SHOWN_Y = 6.15f;
    constexpr Vec3 CLOUD_OFFSET{0, -0.5f, -2.5f};

    const float x = Area().GetTransform().Position().x;
    // Spawned out of sight, 5 seconds before it comes down, because its character point has to be
    // a spot of the area before the celebration starts, and the dimming has to leave it out. It
    // later sinks from 7.55 to 6.15.
    const engine::Ref<Decorations::Decoration> discoBall = decorationsManager->SpawnDecoration(
        engine::NameOf(Decorations::DecorationType::DiscoBall), {x, DISCO_BALL_HIDDEN_Y, DISCO_BALL_Z});
    auto& animator = discoBall->GetAnimatorOfType<Decorations::DiscoBallAnimator>();
    animator.DanceBegun.Subscribe(this, &PartySequenceController::LetGuestsDance);
    Area().SetCustomSpot(animator.CharacterPoint());
    DimWorld(*discoBall);
    const Vec3 middle = Vec3(x, 6, 13.25f);
    const Vec3 beforeMiddle = middle + Vec3(0, 0, 0.05f);
    fxManager->PlayEffect(EffectType::PartyStars, middle);
    fxManager->PlayEffect(EffectType::PartyConfetti, beforeMiddle);
    OnSequenceStarted(true);
    PlayPartySound(PartySound::Chimes, 1);
    PlayPartySound(PartySound::Cheer, 0.8f);
    Sound::SoundManager::Instance().PlayMusicAndSyncToTrack(soundtrackData->PartySoundtrack(), PARTY_TRACK,
                                                            AREA_TRACK);
    Sound::SoundManager::Instance().SetMusicVolume(PARTY_MUSIC_VOLUME, AREA_TRACK);
    co_yield Seconds(DISCO_BALL_APPEAR_DELAY);

    discoBall->GetTransform().TweenLocalPosition(1, DISCO_BALL_SHOWN_Y, 0.5f).SetEase(Ease::OutQuad);
    animator.PlayAppearAnimation();
    fxManager->PlayEffect(EffectType::CloudTransition, beforeMiddle + CLOUD_OFFSET);
    PlayPartySound(PartySound::PartyStart, 0.75f);
    PlayPartySound(PartySound::Cheer, 1);
    co_yield Seconds(MAIN_PARTY_TIME);

    // Cleared once the main part is over. A party broken off in its first 11 seconds is therefore
    // still owed, while one left later is not repeated.
    SavedData::SavedDataManager::Instance().HubData().SetPartyOwed(false);
    worldFade->Hide();
    fxManager->PlayEffect(EffectType::PartyConfetti, beforeMiddle);  // the candles are out
    PlayPartySound(PartySound::Cheer, 0.8f);
    // Set before the end is announced, as that makes the hub stop the pets' celebration. At 11
    // seconds the delay is one longer than the wait until the ball begins to leave.
    Area().SetResetDelay(PETS_GO_ON);
    OnSequenceEnded({.interface = true, .input = true});
    co_yield Seconds(DISCO_BALL_HIDE_DELAY);

    const float hideTime = animator.PlayHideAnimation();
    discoBall->GetTransform().TweenPosition(1, DISCO_BALL_HIDDEN_Y, 1).SetEase(Ease::OutQuad);
    Sound::PlaySound(PartySound::DiscoBallHide, partySounds, discoBall->GetTransform().Position(), 1);
    // The ball may be destroyed only after its animation, whose length PlayHideAnimation has
    // returned.
    co_yield Seconds(hideTime);

    discoBall->Owner().Destroy();
    EndPartyMusic();
    PlayPartySound(PartySound::PartyEnd, 0.8f);
    // Cleared before the notice, which asks whether any sequence is playing before it goes on.
    isPlaying = false;
    whenEnded();
}

void PartySequenceController::DimWorld(RenderedObjectBase& discoBall) {
    constexpr float FADE_ALPHA = 0.7f;
    constexpr float FADE_TIME = 1;
    // The pets and the ball stay bright; the rest goes dark.
    std::vector<RenderedObjectBase*> bright{&discoBall};
    bright.insert(bright.end(), pombitsManager->Pombits().begin(), pombitsManager->Pombits().end());
    worldFade->ShowExcept(bright)
        .SetColoringMode(ColoringType::Gradient)
        .PlayAlphaAnimation(FADE_ALPHA, FADE_TIME);
}

// Spots without a pet and pets that are not celebrating are passed over. IsCelebrating has to
// imply a celebration intention, because the result is dereferenced and cast without a further
// check; a different type would throw.
void PartySequenceController::LetGuestsDance(CharAnimations dance) {
    for (const Spot& spot : Area().Spots()) {
        if (const CharControllerBase* guest = spot.CharController(); guest && guest->IsCelebrating()) {
            dynamic_cast<CelebrationIntention&>(*guest->TryGetIntention(IntentionType::Celebration))
                .Join(dance);
        }
    }
}

void PartySequenceController::PlayPartySound(PartySound sound, float volume) const {
    const Vec3 place = Area().GetTransform().Position();
    // Takes x and y from the area but plays at depth 0, whatever the area's own depth.
    Sound::PlaySound(sound, partySounds, {place.x, place.y, 0}, volume);
}

}  // namespace HubArea::Sequences
