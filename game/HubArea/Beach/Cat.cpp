/*
 * Plays the cat's animations and starts or stops its particles along with them. The base class
 * picks which method runs. The idle and dance ones first ask whether the cat may stay, for it may
 * have to walk instead.
 */
#include "game/HubArea/Beach/Cat.h"

#include "engine/base/Random.h"

namespace HubArea::Beach {

using enum CatAnimations;

void Cat::OnCreated() {
    SetDefaultPosition();
    PlayIdleAnimation();
}

void Cat::PlayIdleAnimation() {
    // On false it has set out on a walk, and playing something here would replace that animation.
    if (TryStayToIdle()) {
        catParticles->Stop();
        catAnimator->PlayAnimation(CatIdle, true);
    }
}

void Cat::PlayActiveAnimation() {
    if (TryStayToDance()) {
        BeginMixing(engine::Random::CoinToss() ? CatDJActive01 : CatDJActive02);
    }
}

void Cat::PlayPartyAnimation() {
    if (TryStayToDance()) {
        BeginMixing(CatDJParty01);
    }
}

void Cat::BeginMixing(CatAnimations tune) {
    catParticles->Play();
    catAnimator->PlayAnimation(CatDJBegin);
    // Queued, so the beginning plays through once before the tune loops.
    catAnimator->QueueAnimation(tune, true);
}

void Cat::PlayPartyEndAnimation() {
    catParticles->Stop();
    catAnimator->PlayAnimation(CatDJEnd);
}

void Cat::PlayWalkAnimation() {
    catParticles->Stop();
    catAnimator->PlayAnimation(CatWalkLeft, true);
}

}  // namespace HubArea::Beach
