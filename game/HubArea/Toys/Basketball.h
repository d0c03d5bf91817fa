/*
 * Declares a toy with two alternating states, a throw and the hoop's answer to it, which share a
 * flag for whose turn it is and one for the outcome.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/ToyBall.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/YardToySound.h"

namespace HubArea::Toys {

enum class BasketballAnimation { Idle = 0, Click = 1, Score01 = 2, Score02 = 3, Score03 = 4, Miss = 5 };
ENUM_NAMES(BasketballAnimation, Idle, Click, Score01, Score02, Score03, Miss)

SPINE_ANIMATOR(BasketballSpineAnimator, BasketballAnimationsDataHolder, BasketballAnimation)

/// The pet throws a ball at the hoop, again and again, and hits it more often than not.
class Basketball : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    void OnTouchStart() override;

    FIELDS(Basketball, ToyStatesManagerBase, animator, soundsPack, ball, ballPathHit, ballPathMiss)

private:
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase&) override { isThrowNext = true; }
    void OnInteractionEnded(CharControllerBase& pet) override;
    void OnInteractionInterrupted() override;
    // An interruption hides the ball, so play goes on with a new throw and not with the answer to
    // one that was broken off.
    void OnInteractionResumed() override { isThrowNext = true; }

    engine::Wait Throw(CharControllerBase& pet);
    engine::Wait HitOrMiss();

    engine::Ref<BasketballSpineAnimator> animator;
    engine::AssetRef<Sound::YardToysSoundsPackData> soundsPack;
    ToyBall ball;
    engine::Ref<engine::Transform> ballPathHit;  // both begin in the pet's hands
    engine::Ref<engine::Transform> ballPathMiss;

    // Flipped by each PlayState and set again whenever an interaction starts or resumes, so that a
    // throw comes first.
    bool isThrowNext = true;
    // Written by Throw and read by the HitOrMiss after it; it keeps its value until the next
    // throw.
    bool willHit = false;
};

}  // namespace HubArea::Toys
