#pragma once

#include "game/Animation/SpineAnimatorBase.h"
#include "game/Effects/WaterSquirtFX.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/YardToySound.h"

namespace HubArea::Toys {

enum class BathAnimation { Idle = 0, Click = 1 };
ENUM_NAMES(BathAnimation, Idle, Click)

SPINE_ANIMATOR(BathSpineAnimator, BathAnimationsDataHolder, BathAnimation)

/// A jet of water carries the pet, the higher the more the bath is charged.
class Bath : public ToyStatesManagerBase {
public:
    void LateUpdateManually() override;
    void OnTouchStart() override;

    FIELDS(Bath, ToyStatesManagerBase, animator, soundsPack, waterSquirtFX, adultTargetPos, blobTargetPos)

private:
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase&) override;
    void OnInteractionInterrupted() override;
    void OnInteractionResumed() override {}

    engine::Ref<BathSpineAnimator> animator;
    engine::AssetRef<Sound::YardToysSoundsPackData> soundsPack;
    engine::Ref<Effects::WaterSquirtFX> waterSquirtFX;  // the jet, as high as it is scaled along y
    engine::Ref<engine::Transform> adultTargetPos;      // these rise with the jet
    engine::Ref<engine::Transform> blobTargetPos;

    float jetHeight = 0;  // where the jet is heading for
    float stateTime = 0;  // seconds since it has set out for there
};

}  // namespace HubArea::Toys
