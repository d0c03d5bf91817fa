#pragma once

#include "game/Animation/Character/CharAnimations.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/YardToySound.h"

namespace HubArea::Toys {

enum class SpinnerAnimation { Active = 0, ActiveTilting = 1, Click = 2, Idle = 3 };
ENUM_NAMES(SpinnerAnimation, Active, ActiveTilting, Click, Idle)

SPINE_ANIMATOR(SpinnerSpineAnimator, SpinnerAnimationsDataHolder, SpinnerAnimation)

/// A merry-go-round for two.
class Spinner : public ToyStatesManagerBase {
public:
    Spinner();

    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    void LateUpdateManually() override;
    void OnTouchStart() override;
    void OnTouchEnd() override;

    FIELDS(Spinner, ToyStatesManagerBase, animator, soundsPack)

private:
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase& pet) override;
    void OnInteractionInterrupted() override;
    void OnInteractionResumed() override { SetSpeed(1); }

    void SetSpeed(float speed);
    /// The rider goes round behind the axle and before it; its seat goes from side to side by itself.
    void PlaceRider(Entry entry, float depth);

    engine::Ref<SpinnerSpineAnimator> animator;
    engine::AssetRef<Sound::YardToysSoundsPackData> soundsPack;

    Animation::CharAnimations mainEntryAnimation;  // some sit and some stand, each toy in its own way
    Animation::CharAnimations secondEntryAnimation;
    float spinTime = 0;  // into the present round
    float spinDuration = 0;
    float lean = 0;  // outwards after a tap, in degrees for each unit of way from the axle
};

}  // namespace HubArea::Toys
