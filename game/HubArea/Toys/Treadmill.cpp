/*
 * Runs the belt, its rider and the sock on two tracks of one skeleton. Track 0 holds the belt's
 * loop, which is frozen and released through its time scale; RIDE_TRACK holds the sock while the
 * toy is idle and the runner's path while a grown pet is on it. PlayState releases the belt and
 * picks the pet's movement every half second, while UpdateManually adjusts both tracks to the
 * charge in between.
 */
#include "game/HubArea/Toys/Treadmill.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Toys/TapAnswer.h"

namespace HubArea::Toys {

using Animation::CharAnimations;

namespace {

constexpr int RIDE_TRACK = 1;  // above the belt, which only stops where it is: a runner, or else the sock

}  // namespace

void Treadmill::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    // The loop must be on the track before StopBelt, because SetBeltSpeed can only slow an entry
    // that exists.
    animator->PlayAnimationOnTrack(TreadmillAnimations::Active, 0, true);
    StopBelt();
}

void Treadmill::StopBelt() {
    constexpr float MIX_DURATION = 0.2f;
    SetBeltSpeed(0);
    TapAnswer::End(*this, animator->SpineRenderer());
    if (const auto sock = animator->SpineRenderer().Play("Idle", true, RIDE_TRACK)) {
        sock->mixDuration = MIX_DURATION;
    }
}

void Treadmill::UpdateManually() {
    ToyStatesManagerBase::UpdateManually();
    // A speed of zero marks a stopped belt, and without this test the next update would set it
    // going again with nobody on it.
    if (const auto belt = animator->CurrentTrack(0); belt && belt->timeScale > 0) {
        belt->timeScale = AnimationSpeed();
    }
    if (const auto run = animator->CurrentTrack(RIDE_TRACK)) {
        run->timeScale = AnimationSpeed();
    }
}

void Treadmill::LateUpdateManually() {
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        pet->GetTransform().SetPosition(TryGetSlot(Entry::Main)->target->Position());
    }
}

void Treadmill::OnTouchStart() {
    ToyStatesManagerBase::OnTouchStart();
    if (IsOccupied() && !IsInterrupted()) {
        TapAnswer::Give(*this, animator->SpineRenderer(), "Tapped");
    }
}

void Treadmill::OnInteractionStarted(CharControllerBase&) {
    WakeSock();
    SoundHandler().PlayLoop(Sound::HomeToySound::TreadmillLoop, soundsPack);
}

engine::Wait Treadmill::PlayState() {
    constexpr float UPDATE_TIME = 0.5f;
    SetBeltSpeed(AnimationSpeed());
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        const bool isAdult = pet->GetCharType() == CharType::Adult;
        // The run is started once and then left alone; restarting it at each call would throw the
        // pet back to the beginning of its path.
        if (const auto run = animator->CurrentTrack(RIDE_TRACK); isAdult && (!run || !run->animation)) {
            StartRun();
        }
        PlayStride(*pet, isAdult ? stride : CharAnimations::RollRight02);
    }
    return engine::Seconds(UPDATE_TIME);
}

void Treadmill::StartRun() {
    // Set before the path reports anything, so PlayState has a movement to play even when no entry
    // comes back.
    stride = CharAnimations::RightWalk;
    const auto run = animator->SpineRenderer().Play("Run", true, RIDE_TRACK);
    if (!run) {
        return;
    }
    // The path's events carry names of CharAnimations. A name that matches none, or one that
    // arrives after the pet has left, changes nothing.
    run->Reached.Subscribe(this, [this](const std::string& name) {
        const auto next = engine::EnumFromName<CharAnimations>(name);
        if (CharControllerBase* pet = TryGetChar(Entry::Main); pet && next) {
            stride = *next;
            PlayStride(*pet, stride);
        }
    });
}

void Treadmill::PlayStride(CharControllerBase& pet, CharAnimations animation) {
    // Playing a loop that already runs would restart it, so only its speed is renewed below.
    if (!pet.Animator().IsAnimationPlayedOnTrack(animation)) {
        pet.Animator().PlayAnimationOnTrack(animation, 0, true);
    }
    if (const auto entry = pet.Animator().CurrentTrack(0)) {
        entry->timeScale = AnimationSpeed();
    }
}

void Treadmill::WakeSock() {
    constexpr float MIX_DURATION = 0.2f;
    animator->SetEmptyAnimation(RIDE_TRACK, MIX_DURATION);
}

void Treadmill::SetBeltSpeed(float speed) {
    if (const auto belt = animator->CurrentTrack(0)) {
        belt->timeScale = speed;
    }
}

}  // namespace HubArea::Toys
