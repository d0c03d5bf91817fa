#pragma once

#include "game/Enums/HubAreaType.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Utils/SmoothMovementComponent.h"

namespace Map {

using Enums::HubAreaType;

/// The padlock of an area that still sleeps. In its bubble is what opens it; it fades when the camera leaves.
class AreaLockButton : public Shared::BaseUIButton {
public:
    /// With the area that has to be finished first.
    engine::Event<void(HubAreaType area)> AreaLockPressed;

    void Init(HubAreaType newAreaTypeForHint, const engine::AssetRef<engine::Texture>& lockSprite);
    void UpdateLockHintVisibility(float alpha);

    FIELDS(AreaLockButton, Shared::BaseUIButton, hintBubbleAnimator, hintBubble, lockKeyGraphic, glowFX)

protected:
    void OnCreated() override;

private:
    void ToggleLockHintBubble(bool isShown);
    void PlayLockIdleAnimation();

    engine::Ref<Utils::SmoothMovementComponent> hintBubbleAnimator;
    engine::Ref<engine::Image> hintBubble;
    engine::Ref<engine::Image> lockKeyGraphic;
    std::vector<engine::Ref<engine::Image>> glowFX;

    HubAreaType areaTypeForHint{};
};

}  // namespace Map
