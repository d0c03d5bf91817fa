/*
 * Declares a character whose overrides supply the animations, while the base class keeps its mood,
 * place and walks.
 */
#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/HubArea/Beach/BeachAnimators.h"
#include "game/HubArea/Beach/NonInteractableHouseChar.h"

namespace HubArea::Beach {

/// The cat at the turntables.
class Cat : public NonInteractableHouseChar {
public:
    FIELDS(Cat, NonInteractableHouseChar, catAnimator, catParticles)

private:
    void OnCreated() override;

    void PlayIdleAnimation() override;
    void PlayActiveAnimation() override;
    void PlayPartyAnimation() override;
    void PlayPartyEndAnimation() override;
    void PlayWalkAnimation() override;

    // Shared by the active and the party mood, which differ only in the tune.
    void BeginMixing(CatAnimations tune);

    engine::Ref<CatAnimator> catAnimator;
    engine::Ref<engine::ParticleSystem> catParticles;  // the music that it makes
};

}  // namespace HubArea::Beach
