#include "game/HubArea/Toys/SkyGlider.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea::Toys {

using Animation::CharAnimations;
using Sound::JapanToySound;

namespace {

/// Goes a share of the way to a new height.
void Approach(engine::Transform& thing, float height, float share) {
    engine::Vec3 place = thing.LocalPosition();
    place.y = engine::Lerp(place.y, height, engine::Clamp01(share));
    thing.SetLocalPosition(place);
}

}  // namespace

void SkyGlider::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    startLocalPosY = TryGetSlot(Entry::Main)->target->LocalPosition().y;
    startBallsPosY = ballsHolder->LocalPosition().y;
}

void SkyGlider::OnInteractionStarted(CharControllerBase&) {
    ForgetFlight();
    SoundHandler().PlayLoop(JapanToySound::SkyGliderLoop, soundsPack);
    ToggleAir(true);
}

// The balls have the air to themselves.
void SkyGlider::PlayInvitation() {
    constexpr float DURATION = 2.4f;
    ToyStatesManagerBase::PlayInvitation();
    puff->Play();
    ToggleAir(true);
    invitation.Kill();
    invitation = engine::Tween::Call(this, DURATION, [this] {
        if (AreAllSlotsEmpty()) {
            ToggleAir(false);
        }
    });
}

void SkyGlider::ToggleAir(bool isOn) {
    ballsController->SetBallsActivated(isOn);
    for (const auto& each : airParticles) {
        if (isOn) {
            each->Play();
        } else {
            each->Stop();
        }
    }
}

engine::Wait SkyGlider::PlayState() {
    if (engine::Time::Now() >= flightEnd) {  // otherwise a tap was faster
        BeginFlight();
    }
    return engine::Seconds(flightEnd - engine::Time::Now());
}

void SkyGlider::BeginFlight() {
    constexpr float MIX_DURATION = 0.3f;
    isTrick = false;
    stateStartTime = engine::Time::Now();
    CharControllerBase* pet = TryGetChar(Entry::Main);
    const auto floating = pet ? pet->Animator().PlayAnimationOnTrack(ChooseFloating(), 0, true) : nullptr;
    if (!floating) {
        return;
    }
    floating->mixDuration = MIX_DURATION;
    floating->timeScale = AnimationSpeed();
    floating->Reached.Subscribe(this, [this](const std::string& name) {
        if (name == "goose") {
            guest->Play(name)->timeScale = AnimationSpeed();
            guest->Animations().QueueEmpty(0, 0);
        }
    });
    flightEnd = stateStartTime + floating->Length() * AnimationDurationScale();
    puff->Play();
}

void SkyGlider::ForgetFlight() {
    flightEnd = 0;
    isTrick = false;
}

void SkyGlider::BeginTrick(CharControllerBase& pet) {
    if (const auto trick = pet.Animator().SpineRenderer().Play("GliderTapped")) {
        trick->timeScale = AnimationSpeed();
        isTrick = true;
        trickStart = engine::Time::Now();
        flightEnd = trickStart + trick->Length() / AnimationSpeed();
    }
}

void SkyGlider::OnTouchStart() {
    constexpr float SHARE_OF_TRICK = 0.7f;  // its best is over
    constexpr float HOP_SPEED = 4.5f;
    ToyStatesManagerBase::OnTouchStart();
    CharControllerBase* pet = TryGetChar(Entry::Main);
    if (!IsOccupied() || IsInterrupted() || !pet || !pet->IsPlacedInOccupiableObject()) {
        return;
    }
    if (!isTrick || engine::Time::Now() >= engine::Lerp(trickStart, flightEnd, SHARE_OF_TRICK)) {
        BeginTrick(*pet);
    } else {
        hopSpeed = HOP_SPEED;
    }
    puff->Play();
}

CharAnimations SkyGlider::ChooseFloating() const {
    constexpr float FLIP_CHANCE = 0.1f;
    const float charge = EnergyHandler().AccumulatedEnergyRatio();
    if (charge >= animationTransitionMeterValue2) {
        return CharAnimations::Floating04;
    }
    if (charge >= animationTransitionMeterValue1) {
        return CharAnimations::Floating03;
    }
    const float chance = engine::Random::Unit();
    if (chance <= FLIP_CHANCE) {
        return CharAnimations::Floating04;
    }
    return chance <= (1 + FLIP_CHANCE) / 2 ? CharAnimations::Floating02 : CharAnimations::Floating01;
}

void SkyGlider::LateUpdateManually() {
    constexpr float BALLS_PACE = 0.2f;
    CharControllerBase* pet = TryGetChar(Entry::Main);
    if (!pet) {
        return;
    }
    engine::Transform& target = *TryGetSlot(Entry::Main)->target;
    const float charge = EnergyHandler().AccumulatedEnergyRatio();
    const float time = engine::Time::Now() - stateStartTime;
    MoveHop();
    if (isTrick && !IsInterrupted() && engine::Time::Now() >= flightEnd) {
        BeginFlight();  // the flight that it took the place of would have been longer
    }
    pet->GetTransform().SetPosition(target.Position() + engine::Vec3(0, hopHeight, 0));
    Approach(target, startLocalPosY + charge * additionalTargetLocalPositionY, time);
    Approach(*ballsHolder, startBallsPosY + charge * additionalBallsLocalPositionY, time * BALLS_PACE);
}

void SkyGlider::MoveHop() {
    constexpr float GRAVITY = 12;
    constexpr float HIGHEST_HOP = 1;
    hopSpeed -= GRAVITY * engine::Time::Delta();
    hopHeight = std::clamp(hopHeight + hopSpeed * engine::Time::Delta(), 0.0f, HIGHEST_HOP);
    if (hopHeight <= 0) {
        hopSpeed = 0;
    }
}

}  // namespace HubArea::Toys
