#pragma once

#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/HomeToySound.h"

namespace HubArea::Toys {

enum class TreadmillAnimations { Active = 0 };
ENUM_NAMES(TreadmillAnimations, Active)

SPINE_ANIMATOR(TreadmillSpineAnimator, TreadmillAnimationsDataHolder, TreadmillAnimations)

/// The pet runs and never arrives. The belt stands still as soon as it is empty.
class Treadmill : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    /// A tap makes the belt faster at once; the pet needs a moment.
    void UpdateManually() override;

    FIELDS(Treadmill, ToyStatesManagerBase, animator, soundsPack)

private:
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase&) override { StopBelt(); }
    void OnInteractionInterrupted() override { StopBelt(); }
    void OnInteractionResumed() override { WakeSock(); }

    void SetBeltSpeed(float speed);
    /// The sock that lies on it sits up now and then.
    void StopBelt();
    /// It goes round with the belt again.
    void WakeSock();

    engine::Ref<TreadmillSpineAnimator> animator;
    engine::AssetRef<Sound::HomeToysSoundsPackData> soundsPack;
};

}  // namespace HubArea::Toys
