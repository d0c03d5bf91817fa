/*
 * Declares a toy with an idle and an active skeleton animation that hooks into the setup, late
 * update, touch and interaction calls of its base. The late update comes after everything has
 * moved, which suits a toy that carries its pet.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/YardToySound.h"

namespace HubArea::Toys {

enum class SwingAnimation { Idle = 0, Active = 1 };
ENUM_NAMES(SwingAnimation, Idle, Active)

SPINE_ANIMATOR(SwingSpineAnimator, SwingAnimationsDataHolder, SwingAnimation)

/// Swings the pet, which holds on to the ropes.
class Swing : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    void LateUpdateManually() override;
    void OnTouchStart() override;

    FIELDS(Swing, ToyStatesManagerBase, animator, soundsPack, seatRotationTarget)

private:
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase& pet) override;
    void OnInteractionInterrupted() override;
    // Resuming adds nothing of the swing's own, so whatever OnInteractionInterrupted undoes is not
    // restored here.
    void OnInteractionResumed() override {}

    engine::Ref<SwingSpineAnimator> animator;
    engine::AssetRef<Sound::YardToysSoundsPackData> soundsPack;
    engine::Ref<engine::Transform> seatRotationTarget;  // follows the seat, and is turned with it
    int rounds = 0;
};

}  // namespace HubArea::Toys
