#pragma once

#include "game/HubArea/Things/InteractableWorldObject.h"
#include "game/HubArea/Trade/VendingMachineAnimator.h"

namespace Effects {
class EffectsManager;
}

namespace HubArea {

/// The shop's machine in the hub. It is switched off until the area has its shop; then Init lets it pop up.
/// In its window it shows one of its wares after the other.
class VendingMachineController : public InteractableWorldObject {
public:
    void Init(Effects::EffectsManager& effects);

    /// It calls for the player while there is something that he can buy.
    void ToggleActiveIdleAnimation(bool isActive);

    VendingMachineAnimator& Animator() const { return *animator; }

    void OnTouchStart() override;
    void OnTouchEnd() override;
    float ScaleOnTouch() const override { return 1.1f; }

    FIELDS(VendingMachineController, InteractableWorldObject, animator, itemSprites)

private:
    void PlayIdleAnimation();
    engine::Routine ShowItems();
    void PutIntoWindow(const engine::AssetRef<engine::Texture>& item);

    engine::Ref<VendingMachineAnimator> animator;
    std::vector<engine::AssetRef<engine::Texture>> itemSprites;

    bool isInitializing = false;
    bool isPlayingActiveIdle = false;
};

}  // namespace HubArea
