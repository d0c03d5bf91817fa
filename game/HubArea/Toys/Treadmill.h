#pragma once

#include "game/Animation/Character/CharAnimations.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/HomeToySound.h"

namespace HubArea::Toys {

enum class TreadmillAnimations { Active = 0 };
ENUM_NAMES(TreadmillAnimations, Active)

SPINE_ANIMATOR(TreadmillSpineAnimator, TreadmillAnimationsDataHolder, TreadmillAnimations)

/// The pet runs and never arrives; a grown one runs until it drops. The belt stands still as soon as it is
/// empty.
class Treadmill : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    /// A tap makes the belt faster at once; the pet needs a moment.
    void UpdateManually() override;
    void LateUpdateManually() override;
    void OnTouchStart() override;

    FIELDS(Treadmill, ToyStatesManagerBase, animator, soundsPack)

private:
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase&) override { StopBelt(); }
    void OnInteractionInterrupted() override { StopBelt(); }
    void OnInteractionResumed() override { WakeSock(); }

    /// Begins the way of a grown pet up and down the belt, which also names the pet's movements.
    void StartRun();
    void PlayStride(CharControllerBase& pet, Animation::CharAnimations animation);
    void SetBeltSpeed(float speed);
    /// The sock that lies on it sits up now and then.
    void StopBelt();
    /// It goes round with the belt again.
    void WakeSock();

    engine::Ref<TreadmillSpineAnimator> animator;
    engine::AssetRef<Sound::HomeToysSoundsPackData> soundsPack;
    Animation::CharAnimations stride{};  // of a grown pet, just now
};

}  // namespace HubArea::Toys
