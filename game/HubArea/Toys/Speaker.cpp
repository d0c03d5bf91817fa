/*
 * Makes a pet dance on the speaker and matches the speaker's own movement to the toy's speed.
 * PlayState looks in twice a second and changes the dance once the countdown has run out;
 * UpdateManually runs that countdown and passes the current speed on to both tracks. When the
 * visit ends or is interrupted, Rest puts the speaker back to Idle03.
 */
#include "game/HubArea/Toys/Speaker.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Toys/TapAnswer.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea::Toys {

using enum SpeakerAnimations;
using enum Animation::CharAnimations;

namespace {

constexpr float MIX_DURATION = 0.25f;
const std::vector ADULT_DANCES{Dance2, Dance3, Dance4, Dance5, Dance6, Dance7, Dance8};
const std::vector BLOB_DANCES{Dance1, Dance2, Dance3};

}  // namespace

void Speaker::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    Rest();
}

void Speaker::Rest() {
    TapAnswer::End(*this, animator->SpineRenderer());
    if (const auto rest = animator->PlayAnimationOnTrack(Idle03, 0, true)) {
        rest->mixDuration = MIX_DURATION;
    }
}

void Speaker::OnInteractionStarted(CharControllerBase&) {
    // With nothing left on the countdown, the first PlayState picks a dance at once.
    timeToChangeDance = 0;
    SoundHandler().PlayMusic(Sound::HomeToySound::SpeakerLoop, soundsPack);
}

void Speaker::OnInteractionResumed() {
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        pet->Animator().PlayAnimation(Idle, true);
    }
}

void Speaker::UpdateManually() {
    ToyStatesManagerBase::UpdateManually();
    // The countdown stands still during an interruption, so what was left of it still has to pass
    // after the pet resumes.
    if (IsOccupied() && !IsInterrupted()) {
        timeToChangeDance -= engine::Time::Delta();
        UpdateAnimationSpeed();
    }
}

void Speaker::OnTouchStart() {
    ToyStatesManagerBase::OnTouchStart();
    if (IsOccupied() && !IsInterrupted()) {
        TapAnswer::Give(*this, animator->SpineRenderer(), "Tapped");
    }
}

engine::Wait Speaker::PlayState() {
    constexpr float UPDATE_TIME = 0.5f;
    constexpr float DANCE_DURATION = 3;
    CharControllerBase* pet = TryGetChar(Entry::Main);
    // The countdown is only looked at every half second, so a dance lasts its 3 seconds and up to
    // about half a second more.
    if (pet && timeToChangeDance <= 0) {
        timeToChangeDance = DANCE_DURATION;
        ChangeDance(*pet);
    }
    return engine::Seconds(UPDATE_TIME);
}

void Speaker::ChangeDance(CharControllerBase& pet) {
    const bool isAdult = pet.GetCharType() == CharType::Adult;
    currentDance = Utils::GetRandomItemFromList(isAdult ? ADULT_DANCES : BLOB_DANCES, currentDance);
    danceTrack = pet.Animator().PlayAnimationOnTrack(currentDance, 0, true);
    const SpeakerAnimations animation = ChooseAnimation();
    // If the same movement is drawn again, it plays on without a jump back to its start, and
    // speakerTrack keeps pointing to it.
    if (!animator->IsAnimationPlayedOnTrack(animation)) {
        speakerTrack = animator->PlayAnimationOnTrack(animation, 0, true);
    }
    for (const auto& track : {danceTrack, speakerTrack}) {
        if (track) {
            track->mixDuration = MIX_DURATION;
        }
    }
}

SpeakerAnimations Speaker::ChooseAnimation() const {
    constexpr float MAX_LOW_SPEED = 1.2f;
    constexpr float MAX_MEDIUM_SPEED = 1.5f;
    // The limits belong to the lower step: 1.2 still tosses between the two idles, 1.3 gives
    // Play01 and 1.6 gives Play02.
    if (AnimationSpeed() <= MAX_LOW_SPEED) {
        return engine::Random::CoinToss() ? Idle01 : Idle02;
    }
    return AnimationSpeed() <= MAX_MEDIUM_SPEED ? Play01 : Play02;
}

void Speaker::UpdateAnimationSpeed() {
    // The speed can change in the middle of a dance, so it is set on the running tracks too.
    // Before the first dance both are empty and are skipped.
    for (const auto& track : {danceTrack, speakerTrack}) {
        if (track) {
            track->timeScale = AnimationSpeed();
        }
    }
}

}  // namespace HubArea::Toys
