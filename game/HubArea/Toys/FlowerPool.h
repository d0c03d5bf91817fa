#pragma once

#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/JumpingToyBase.h"
#include "game/HubArea/Toys/WaterSplashHandler.h"
#include "game/Sound/Data/BeachToySound.h"

namespace HubArea::Toys {

enum class FlowerPoolAnimations { Idle = 0, Squish = 1 };
ENUM_NAMES(FlowerPoolAnimations, Idle, Squish)

SPINE_ANIMATOR(FlowerPoolSpineAnimator, FlowerPoolAnimationsDataHolder, FlowerPoolAnimations)

/// A pool between petals. The pet bounces in it, and every time some water comes out.
class FlowerPool : public JumpingToyBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    void PlayScaleUpAnimation() override;

    FIELDS(FlowerPool, JumpingToyBase, animator, soundsPack, waterFXManager, waterSplashes)

private:
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase&) override { ToggleShadow(true); }
    void OnInteractionInterrupted() override;
    void PlayJumpSound() override;

    void Splash(float strength);

    engine::Ref<FlowerPoolSpineAnimator> animator;
    engine::AssetRef<Sound::BeachToysSoundsPackData> soundsPack;
    WaterSplashHandler waterFXManager;
    std::vector<engine::Ref<engine::Transform>> waterSplashes;  // where the water comes out, by turns

    size_t nextSplash = 0;
};

}  // namespace HubArea::Toys
