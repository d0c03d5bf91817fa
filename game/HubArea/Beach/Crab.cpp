/*
 * Makes a crab idle, dance, blink and hide. With a house, Init settles it, and the house sets its
 * mood and calls UpdateManually. With autoCrabLogic, Update draws an action every 8 to 14 seconds
 * and calls UpdateManually itself. Hide sets isHidden and a time, which UpdateManually counts down
 * to Show.
 */
#include "game/HubArea/Beach/Crab.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"

namespace HubArea::Beach {

using enum CrabAnimations;

namespace {

float RandomActionTime() {
    return engine::Random::Between(8, 14);
}

CrabAnimations RandomDance() {
    constexpr CrabAnimations DANCES[] = {Dance01, Dance02, Dance03, Dance04, Dance05};
    return DANCES[engine::Random::Below(std::size(DANCES))];
}

}  // namespace

void Crab::Init(const BeachHouseController& house) {
    // The base goes first: it sets lastState to Idle, which Settle's idle animation depends on.
    NonInteractableHouseChar::Init(house);
    Settle();
}

void Crab::OnCreated() {
    if (autoCrabLogic) {
        timeTillNextAction = RandomActionTime();
        Settle();
    }
}

void Crab::Settle() {
    SetDefaultPosition();
    PlayIdleAnimation();
}

// ---- Every frame

void Crab::Update() {
    if (!autoCrabLogic) {
        return;
    }
    timeTillNextAction -= engine::Time::Delta();
    if (timeTillNextAction <= 0) {
        timeTillNextAction = RandomActionTime();
        constexpr void (Crab::*ACTIONS[])() = {&Crab::PlayIdleAnimation, &Crab::PlayActiveAnimation,
                                               &Crab::PlayPartyAnimation};
        // While it is hidden the turn is skipped, though the next time is already drawn.
        if (!isHidden) {
            (this->*ACTIONS[engine::Random::Below(std::size(ACTIONS))])();
        }
    }
    UpdateManually();
}

void Crab::UpdateManually() {
    UpdateBlinking();
    if (isHidden) {
        timeToShow -= engine::Time::Delta();
        if (timeToShow <= 0) {
            Show({});
        }
    }
}

void Crab::UpdateBlinking() {
    constexpr float BLINK_COOLDOWN = 0.25f;
    constexpr float CLOSED = 0.9f;
    constexpr int BLINK_TRACK = 2;
    blinkTime += engine::Time::Delta();
    if (blinkCurve.Keys().empty() || blinkTime > blinkCurve.Keys().back().place) {
        blinkTime = 0;
    }
    blinkCooldown = std::max(0.0f, blinkCooldown - engine::Time::Delta());
    // The curve may stay at 0.9 or above for several frames; the cooldown keeps blinks at least
    // 0.25 seconds apart.
    if (blinkCooldown <= 0 && blinkCurve.At(blinkTime) >= CLOSED) {
        // On a track of its own the blink leaves the body's animation running, and the empty one
        // behind it clears the track.
        crabAnimator->PlayAnimationOnTrack(Blink, BLINK_TRACK);
        crabAnimator->AddEmptyAnimation(BLINK_TRACK, 0);
        blinkCooldown = BLINK_COOLDOWN;
    }
}

// ---- What it does

void Crab::Hide() {
    // Qualified, as plain Hide would name this method.
    crabAnimator->PlayAnimation(CrabAnimations::Hide);
    crabAnimator->QueueAnimation(Hidden, true);
    timeToShow = engine::Random::Between(2, 5);
    isHidden = true;
}

void Crab::Show(Arrival onAppeared) {
    isHidden = false;
    const engine::Vec3 place = GetTransform().Position();
    GetTransform().SetPosition({DefaultPosition().x, place.y, place.z});
    const engine::TrackEntryPtr appearing = crabAnimator->PlayAnimation(Appear);
    crabAnimator->QueueAnimation(Idle, true);
    // Without an entry the callback isn't called, and the crab stays with the queued Idle.
    if (appearing && onAppeared) {
        appearing->Completed.Subscribe(this, [onAppeared = std::move(onAppeared)] { onAppeared(); });
    }
}

void Crab::PlayIdleAnimation() {
    if (!TryStayToIdle()) {
        return;
    }
    // Unless it comes from a walk, only half of the calls get here, so idling and hiding have 1 in
    // 4 each.
    if (engine::Random::CoinToss()) {
        crabAnimator->PlayAnimation(Idle, true);
        isHidden = false;
    } else {
        Hide();
    }
}

void Crab::Dance() {
    if (!TryStayToDance()) {
        return;
    }
    if (isHidden) {
        // The dance waits until Appear is over and then replaces the queued Idle.
        Show({this, [this] { crabAnimator->PlayAnimation(RandomDance(), true); }});
    } else {
        crabAnimator->QueueAnimation(RandomDance(), true);
    }
}

void Crab::PlayWalkAnimation() {
    // Otherwise timeToShow could run out on the way, and Show would put the crab back at its
    // place.
    isHidden = false;
    crabAnimator->PlayAnimation(WalkLeft, true);
}

void Crab::ArrivedInDJSpot() {
    // The base marks it as home first; without that, the Idle below would send it home again.
    NonInteractableHouseChar::ArrivedInDJSpot();
    if (autoCrabLogic) {
        ChangeState(States::Idle);
    }
}

}  // namespace HubArea::Beach
