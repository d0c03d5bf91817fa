#include "game/HubArea/Toys/Treadmill.h"

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea::Toys {

using Animation::CharAnimations;

namespace {

constexpr int SOCK_TRACK = 1;  // above the belt, which only stops where it is

}  // namespace

void Treadmill::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    animator->PlayAnimationOnTrack(TreadmillAnimations::Active, 0, true);
    StopBelt();
}

void Treadmill::StopBelt() {
    SetBeltSpeed(0);
    animator->SpineRenderer().Play("Idle", true, SOCK_TRACK);
}

void Treadmill::UpdateManually() {
    ToyStatesManagerBase::UpdateManually();
    if (const auto belt = animator->CurrentTrack(0); belt && belt->timeScale > 0) {
        belt->timeScale = AnimationSpeed();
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
        const CharAnimations run = isAdult ? CharAnimations::RightRun : CharAnimations::RollRight02;
        if (!pet->Animator().IsAnimationPlayedOnTrack(run)) {
            pet->Animator().PlayAnimationOnTrack(run, 0, true);
        }
        if (const auto entry = pet->Animator().CurrentTrack(0)) {
            entry->timeScale = AnimationSpeed();
        }
    }
    return engine::Seconds(UPDATE_TIME);
}

void Treadmill::WakeSock() {
    constexpr float MIX_DURATION = 0.2f;
    animator->SetEmptyAnimation(SOCK_TRACK, MIX_DURATION);
}

void Treadmill::SetBeltSpeed(float speed) {
    if (const auto belt = animator->CurrentTrack(0)) {
        belt->timeScale = speed;
    }
}

}  // namespace HubArea::Toys
