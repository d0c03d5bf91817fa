#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/JapanToySound.h"

namespace HubArea::Toys {

enum class DancePadAnimations {
    Default = 0,
    ButtonBottom = 1,
    ButtonTop = 2,
    ButtonLeft = 3,
    ButtonRight = 4
};
ENUM_NAMES(DancePadAnimations, Default, ButtonBottom, ButtonTop, ButtonLeft, ButtonRight)

SPINE_ANIMATOR(DancePadSpineAnimator, DancePadAnimationsDataHolder, DancePadAnimations)

enum class DancePadButton { Top = 0, Bottom = 1, Left = 2, Right = 3 };
ENUM_NAMES(DancePadButton, Top, Bottom, Left, Right)

/// Where a pet lands on a button.
struct JumpPoint {
    DancePadButton buttonType{};
    engine::Ref<engine::Transform> point;
    FIELDS(JumpPoint, engine::NoBase, buttonType, point)
};

/// The pet jumps from button to button, faster and faster, and the music grows with it. Each button has its
/// note.
class DancePad : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    void UpdateManually() override;

    FIELDS(DancePad, ToyStatesManagerBase, animator, soundPack, buttonPoints, shadowRenderer,
           shadowAnimationEase, midEnergyTreshold, highEnergyTreshold)

private:
    enum class EnergyLevel { Low, Mid, High };

    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase& pet) override;
    void OnInteractionInterrupted() override;
    void OnInteractionResumed() override;

    void Begin();
    engine::Wait Jump(CharControllerBase& pet);
    engine::Wait PressButton();
    void Light(DancePadButton button);
    void TakeOff();
    void SetEnergyLevel(EnergyLevel level);
    EnergyLevel PresentEnergyLevel() const;

    engine::Ref<DancePadSpineAnimator> animator;
    engine::AssetRef<Sound::JapanToysSoundsPackData> soundPack;
    std::vector<JumpPoint> buttonPoints;                 // each button once
    engine::Ref<engine::SpriteRenderer> shadowRenderer;  // of the pet
    engine::Curve shadowAnimationEase;                   // how it shrinks while the pet rises
    float midEnergyTreshold = 0.3f;                      // charges at which the music changes
    float highEnergyTreshold = 0.7f;

    EnergyLevel energyLevel{};
    bool isButtonPressed = false;  // the pet has landed on it
    size_t currentButton = 0;
    engine::Vec3 initialShadowScale{1};

    bool isJumping = false;
    engine::Vec3 jumpStart{0};
    engine::Vec3 jumpEnd{0};
    float jumpTime = 0;  // seconds since the pet took off
    float jumpDuration = 0;
};

}  // namespace HubArea::Toys
