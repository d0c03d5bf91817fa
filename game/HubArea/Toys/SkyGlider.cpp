/*
 * Carries a pet on a stream of air, with heights and movements that depend on the toy's charge.
 * InitToy notes the resting heights, PlayState starts one floating movement at a time, and
 * LateUpdateManually lifts the slot's target and the balls towards the heights that the charge
 * calls for. The air particles and the balls go on and off together, for a visit as well as for an
 * invitation.
 */
#include "game/HubArea/Toys/SkyGlider.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/Utils/MathHelper.h"

namespace HubArea::Toys {

using Animation::CharAnimations;
using Sound::JapanToySound;

namespace {

/// Goes a share of the way to a new height, in each sixtieth of a second.
void Approach(engine::Transform& thing, float height, float share) {
    engine::Vec3 place = thing.LocalPosition();
    place.y = engine::Lerp(place.y, height, Utils::ShareInFrame(share));
    thing.SetLocalPosition(place);
}

}  // namespace

void SkyGlider::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    // Both heights have to be noted before LateUpdateManually moves anything, as it measures from
    // them. Taken later, they would already contain part of the lift.
    startLocalPosY = TryGetSlot(Entry::Main)->target->LocalPosition().y;
    startBallsPosY = ballsHolder->LocalPosition().y;
}

void SkyGlider::OnInteractionStarted(CharControllerBase&) {
    SoundHandler().PlayLoop(JapanToySound::SkyGliderLoop, soundsPack);
    ToggleAir(true);
}

// The balls have the air to themselves.
void SkyGlider::PlayInvitation() {
    constexpr float DURATION = 2.4f;
    ToyStatesManagerBase::PlayInvitation();
    puff->Play();
    ToggleAir(true);
    // A second invitation within the 2.4 seconds starts the countdown anew; the first one's call
    // would otherwise cut the air off too early.
    invitation.Kill();
    invitation = engine::Tween::Call(this, DURATION, [this] {
        // If a pet has got in meanwhile, it needs the air, and OnInteractionEnded turns it off
        // later.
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
    constexpr float MIX_DURATION = 0.3f;
    stateStartTime = engine::Time::Now();
    CharControllerBase* pet = TryGetChar(Entry::Main);
    const auto floating = pet ? pet->Animator().PlayAnimationOnTrack(ChooseFloating(), 0, true) : nullptr;
    if (!floating) {
        return engine::NextFrame;
    }
    floating->mixDuration = MIX_DURATION;
    floating->timeScale = AnimationSpeed();
    // The pet's movement tells when the guest is due. The event's name is also the name of the
    // guest's animation, and the empty one queued behind it clears the track again.
    floating->Reached.Subscribe(this, [this](const std::string& name) {
        if (name == "goose") {
            guest->Play(name)->timeScale = AnimationSpeed();
            guest->Animations().QueueEmpty(0, 0);
        }
    });
    puff->Play();
    return engine::Seconds(floating->Length() * AnimationDurationScale());
}

CharAnimations SkyGlider::ChooseFloating() const {
    constexpr float FLIP_CHANCE = 0.1f;
    const float charge = EnergyHandler().AccumulatedEnergyRatio();
    // The higher threshold has to be asked first, since a charge above it passes the lower one
    // too. With the default values, 0.85 gives Floating04 and 0.5 gives Floating03.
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
    // What the flip leaves over is halved: (1 + 0.1) / 2 is 0.55, so Floating02 and Floating01 get
    // 45 percent each.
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
    pet->GetTransform().SetPosition(target.Position());
    // The time since the state began serves as the share, so the climb starts softly and grows
    // firmer. With half a charge and an addition of 1, the goal lies 0.5 above the starting
    // height.
    Approach(target, startLocalPosY + charge * additionalTargetLocalPositionY, time);
    Approach(*ballsHolder, startBallsPosY + charge * additionalBallsLocalPositionY, time * BALLS_PACE);
}

}  // namespace HubArea::Toys
