#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Animation/Character/CharAnimations.h"
#include "game/HubArea/Toys/BallsController.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/JapanToySound.h"

namespace HubArea::Toys {

/// Blows upwards. The pet floats among balls, the higher the more the toy is charged.
class SkyGlider : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    void LateUpdateManually() override;

    FIELDS(SkyGlider, ToyStatesManagerBase, soundsPack, additionalTargetLocalPositionY,
           additionalBallsLocalPositionY, animationTransitionMeterValue1, animationTransitionMeterValue2,
           airParticles, puff, guest, ballsController, ballsHolder)

private:
    void PlayInvitation() override;
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase&) override;
    void OnInteractionEnded(CharControllerBase&) override { ToggleAir(false); }
    void OnInteractionInterrupted() override {}
    void OnInteractionResumed() override {}

    void ToggleAir(bool isOn);
    Animation::CharAnimations ChooseFloating() const;

    engine::AssetRef<Sound::JapanToysSoundsPackData> soundsPack;
    float additionalTargetLocalPositionY = 1;     // how much higher the pet floats with a full charge
    float additionalBallsLocalPositionY = 1;      // and the balls
    float animationTransitionMeterValue1 = 0.4f;  // charges from which on the pet becomes bolder
    float animationTransitionMeterValue2 = 0.8f;
    std::vector<engine::Ref<engine::ParticleSystem>> airParticles;
    engine::Ref<engine::ParticleSystem> puff;     // of every gust
    engine::Ref<engine::SkeletonRenderer> guest;  // met up there, as an event of the pet's movement tells
    engine::Ref<BallsController> ballsController;
    engine::Ref<engine::Transform> ballsHolder;

    engine::Tween invitation;
    float startLocalPosY = 0;  // of the place where the pet floats
    float startBallsPosY = 0;
    double stateStartTime = 0;
};

}  // namespace HubArea::Toys
