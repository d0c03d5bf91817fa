/*
 * Runs a stage with two seats, whose show, microphones and voices follow who is seated and how far
 * the toy is charged. The first pet to begin starts the show, and the end of an interaction that
 * leaves both seats empty closes it. PlayState compares each seat with its microphone's isInUse to
 * notice who has come or gone, while UpdateManually blends the two show animations and follows the
 * energy level. Both paths lead to UpdateVoices, which starts music only where a voice has
 * changed. The songs form a chain, in which the end of one starts the next.
 */
#include "game/HubArea/Toys/Karaoke.h"

#include "engine/base/Random.h"
#include "engine/tweens/Swings.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Toys/TapAnswer.h"

namespace HubArea::Toys {

using Animation::CharAnimations;
using Sound::JapanToySound;

namespace {

// The one left out is that of the answer to a tap.
enum Track { CALM_SHOW, WILD_SHOW, LEFT_MICROPHONE = 3, RIGHT_MICROPHONE, FREE_SEAT, SOUNDWAVES };
// What EndShow empties and SetShowSpeed halts. The tracks of the microphones and the free seat are
// left out, as they go on without a show.
constexpr Track SHOW_TRACKS[]{CALM_SHOW, WILD_SHOW, SOUNDWAVES};
constexpr Entry ENTRIES[]{Entry::Main, Entry::Secondary};
constexpr float MIX_DURATION = 0.2f;

/// What a microphone plays on its track.
struct MicrophoneAnimations {
    Track track;
    // Each change of size is played once, with the size it leads to queued behind it as a loop.
    KaraokeAnimations adultSize, toBlob, blobSize, toAdult;
};

const MicrophoneAnimations& AnimationsOf(Entry entry) {
    using enum KaraokeAnimations;
    static constexpr MicrophoneAnimations LEFT{LEFT_MICROPHONE, AdultSizeLeft, AdultToBlobTransitionLeft,
                                               BlobSizeLeft, BlobToAdultTransitionLeft};
    static constexpr MicrophoneAnimations RIGHT{RIGHT_MICROPHONE, AdultSizeRight, AdultToBlobTransitionRight,
                                                BlobSizeRight, BlobToAdultTransitionRight};
    return entry == Entry::Main ? LEFT : RIGHT;
}

}  // namespace

void Karaoke::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    animator->PlayAnimationOnTrack(KaraokeAnimations::Idle, CALM_SHOW, true);
    for (const Entry entry : ENTRIES) {
        // Adult size is the resting state to which ReleaseMicrophone returns.
        animator->PlayAnimationOnTrack(AnimationsOf(entry).adultSize, AnimationsOf(entry).track, true);
    }
    lights->SetLightsMode(KaraokeLightsMode::BlinkAll);
}

// ---- The show

void Karaoke::OnInteractionStarted(CharControllerBase& pet) {
    // A set calmShow is the sign of a running show, so a second singer does not start it over.
    if (!calmShow) {
        BeginShow();
    }
    // This only clears the pet's track. Its first song comes from UpdateMicrophone, once that
    // finds the seat taken.
    Silence(pet);
    // Makes the next UpdateEnergyLevel treat a level above Low as new, even if the show was
    // already running.
    energyLevel = EnergyLevel::Low;
}

void Karaoke::BeginShow() {
    lights->SetLightsMode(KaraokeLightsMode::BlinkAlternate);
    animator->PlayAnimationOnTrack(KaraokeAnimations::Soundwaves, SOUNDWAVES, true);
    calmShow = animator->PlayAnimationOnTrack(KaraokeAnimations::Play01, CALM_SHOW, true);
    wildShow = animator->PlayAnimationOnTrack(KaraokeAnimations::Play02, WILD_SHOW, true);
    musicParticles->Play();
}

void Karaoke::EndShow() {
    TapAnswer::End(*this, animator->SpineRenderer());
    lights->SetLightsMode(KaraokeLightsMode::BlinkAll);
    for (const Track track : SHOW_TRACKS) {
        animator->SetEmptyAnimation(track, MIX_DURATION);
    }
    // Both are dropped so that UpdateManually no longer sets their alpha and the next singer can
    // begin a new show.
    calmShow = nullptr;
    wildShow = nullptr;
    // Idle shares its track with Play01, so it has to come after the loop that empties the tracks.
    animator->PlayAnimationOnTrack(KaraokeAnimations::Idle, CALM_SHOW, true);
    musicParticles->Stop();
    lightsBallAnimator->Hide();
}

void Karaoke::UpdateManually() {
    ToyStatesManagerBase::UpdateManually();
    if (calmShow && wildShow) {
        calmShow->alpha = ByCharge(1, 0);
        wildShow->alpha = ByCharge(0, 1);
    }
    if (IsOccupied()) {
        UpdateEnergyLevel();
    }
}

void Karaoke::OnTouchStart() {
    constexpr engine::Vec3 LANTERNS_SHAKE{0, 0, 3};
    constexpr float SHAKE_DURATION = 0.5f;
    ToyStatesManagerBase::OnTouchStart();
    if (!IsOccupied() || IsInterrupted()) {
        return;
    }
    TapAnswer::Give(*this, animator->SpineRenderer(), "Tapped");
    // A shake cut off midway would leave the lights tilted, and the next one would start from that
    // angle.
    lights->GetTransform().KillTweens();
    lights->GetTransform().SetLocalEuler(engine::Vec3(0));
    ShakeRotation(lights->GetTransform(), LANTERNS_SHAKE, SHAKE_DURATION);
}

void Karaoke::UpdateEnergyLevel() {
    constexpr float MID_ENERGY_THRESHOLD = 0.3f;
    constexpr float HIGH_ENERGY_THRESHOLD = 0.8f;
    const float charge = EnergyHandler().AccumulatedEnergyRatio();
    // Both limits are strict: a charge of 0.3 is still Low and 0.31 is Mid, while 0.8 is still Mid
    // and 0.81 is High.
    EnergyLevel level = charge > MID_ENERGY_THRESHOLD ? EnergyLevel::Mid : EnergyLevel::Low;
    if (charge > HIGH_ENERGY_THRESHOLD) {
        level = EnergyLevel::High;
    }
    if (std::exchange(energyLevel, level) == level) {
        return;
    }
    UpdateVoices();
    // Mid leaves the ball as it is. Once up, it stays until the charge is down to 0.3, and does
    // not come and go around 0.8.
    if (level == EnergyLevel::High) {
        lightsBallAnimator->Show();
    } else if (level == EnergyLevel::Low) {
        lightsBallAnimator->Hide();
    }
}

void Karaoke::OnInteractionEnded(CharControllerBase&) {
    for (const Entry entry : ENTRIES) {
        // A seat that still holds its pet at this point is left to a later pass of
        // UpdateMicrophone.
        if (MicrophoneOf(entry).isInUse && !TryGetChar(entry)) {
            ReleaseMicrophone(entry);
        }
        // Forgotten for the singer who stays as well, so the next SetVoice starts its music anew,
        // even with the same voice.
        MicrophoneOf(entry).voice.reset();
    }
    if (AreAllSlotsEmpty()) {
        EndShow();
    }
    UpdateFreeSeat(animator->SpineRenderer(), FREE_SEAT);
}

void Karaoke::OnInteractionInterrupted() {
    TapAnswer::End(*this, animator->SpineRenderer());
    // Speed 0 holds the show where it is and keeps its entries, so that OnInteractionResumed can
    // go on from the same place.
    SetShowSpeed(0);
    for (const Entry entry : ENTRIES) {
        CharControllerBase* pet = TryGetChar(entry);
        if (pet && pet->GetCurrentIntention() != IntentionType::Merge) {
            Silence(*pet);
            pet->Animator().PlayAnimation(CharAnimations::Idle, true);
        }
    }
    musicParticles->Stop();
}

void Karaoke::OnInteractionResumed() {
    SetShowSpeed(1);
    for (const Entry entry : ENTRIES) {
        if (CharControllerBase* pet = TryGetChar(entry)) {
            Silence(*pet);
            Sing(*pet);
        }
    }
    if (!AreAllSlotsEmpty()) {
        musicParticles->Play();
    }
}

void Karaoke::SetShowSpeed(float timeScale) {
    for (const Track track : SHOW_TRACKS) {
        if (const auto entry = animator->CurrentTrack(track)) {
            entry->timeScale = timeScale;
        }
    }
}

// ---- The singers

engine::Wait Karaoke::PlayState() {
    constexpr float UPDATE_TIME = 0.5f;
    for (const Entry entry : ENTRIES) {
        UpdateMicrophone(entry);
    }
    // Comes after the microphones, since SetVoice passes over one that is not yet in use.
    UpdateVoices();
    UpdateFreeSeat(animator->SpineRenderer(), FREE_SEAT);
    return engine::Seconds(UPDATE_TIME);
}

void Karaoke::UpdateMicrophone(Entry entry) {
    CharControllerBase* pet = TryGetChar(entry);
    if (!pet) {
        if (MicrophoneOf(entry).isInUse) {
            ReleaseMicrophone(entry);
        }
        return;
    }
    // Only the first pass after a pet has sat down goes further. Otherwise its song would start
    // over every half second.
    if (std::exchange(MicrophoneOf(entry).isInUse, true)) {
        return;
    }
    // An adult needs no change, because a free microphone goes back to adult size.
    if (pet->GetCharType() == CharType::Blob) {
        const MicrophoneAnimations& animations = AnimationsOf(entry);
        animator->PlayAnimationOnTrack(animations.toBlob, animations.track);
        animator->QueueAnimationOnTrack(animations.blobSize, animations.track, true);
    }
    Sing(*pet);
}

void Karaoke::ReleaseMicrophone(Entry entry) {
    const MicrophoneAnimations& animations = AnimationsOf(entry);
    // Clears the voice along with isInUse, so that the next singer's voice counts as new.
    MicrophoneOf(entry) = {};
    SoundHandler().StopLoop(entry);
    // With adult size already playing there is nothing to return from, and the transition would
    // show a change that never took place.
    if (!animator->IsAnimationPlayedOnTrack(animations.adultSize, animations.track)) {
        animator->PlayAnimationOnTrack(animations.toAdult, animations.track);
        animator->QueueAnimationOnTrack(animations.adultSize, animations.track, true);
    }
}

void Karaoke::Sing(CharControllerBase& pet) {
    // Tossed anew for each song, so the same one may come twice in a row.
    const CharAnimations song = engine::Random::CoinToss() ? CharAnimations::Sing01 : CharAnimations::Sing02;
    if (const auto singing = pet.Animator().PlayAnimationOnTrack(song, 0)) {
        singing->Completed.Subscribe(this, [this, &pet] { Sing(pet); });
    }
}

void Karaoke::Silence(CharControllerBase& pet) {
    pet.Animator().SetEmptyAnimation(0, MIX_DURATION);
}

void Karaoke::UpdateVoices() {
    using enum JapanToySound;
    // The three tables are indexed by EnergyLevel and must keep its order. At Mid a lone singer
    // gets KaraokeVoiceMid, while in a duet the left one stays at KaraokeVoiceLow and the right
    // one takes KaraokeVoiceMid.
    constexpr JapanToySound ALONE[]{KaraokeVoiceLow, KaraokeVoiceMid, KaraokeVoiceHigh};
    constexpr JapanToySound LEFT[]{KaraokeVoiceLow, KaraokeVoiceLow, KaraokeVoiceHigh};
    constexpr JapanToySound RIGHT[]{KaraokeVoiceLow, KaraokeVoiceMid, KaraokeVoiceMid};
    const auto level = static_cast<size_t>(energyLevel);
    const bool isDuet = !IsAnySlotEmpty();
    SetVoice(Entry::Main, isDuet ? LEFT[level] : ALONE[level]);
    SetVoice(Entry::Secondary, isDuet ? RIGHT[level] : ALONE[level]);
}

void Karaoke::SetVoice(Entry entry, JapanToySound voice) {
    Microphone& microphone = MicrophoneOf(entry);
    // The check of isInUse comes first, so no voice is noted for an empty seat and the music still
    // starts when somebody takes it.
    if (microphone.isInUse && std::exchange(microphone.voice, voice) != voice) {
        SoundHandler().PlayMusic(voice, soundPack, entry);
    }
}

}  // namespace HubArea::Toys
