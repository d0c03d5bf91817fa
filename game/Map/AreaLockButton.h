#pragma once

#include "game/Enums/HubAreaType.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Utils/SmoothMovementComponent.h"

namespace Map {

using Enums::HubAreaType;

/// The padlock of an area that still sleeps. In its bubble is where the player can wake it; it fades when the
/// camera leaves. When its area wakes up, it rattles and springs open.
class AreaLockButton : public Shared::BaseUIButton {
public:
    /// With the area that has to be finished first.
    engine::Event<void(HubAreaType area)> AreaLockPressed;

    void Init(HubAreaType newAreaTypeForHint, const engine::AssetRef<engine::Texture>& lockSprite);
    /// The bubble shows the emblem of the area where the player can do something for it.
    void PointTo(const engine::AssetRef<engine::Texture>& areaEmblem) { areaSign->sprite = areaEmblem; }
    void UpdateLockHintVisibility(float alpha);
    /// Whatever comes, it sleeps on, and its bubble tells once more where to go.
    void StayShut();
    /// Takes no more taps. The callback comes at the moment in which the lock springs open; it is gone soon
    /// after.
    void SpringOpen(engine::Callback<void()> whenOpen);

    FIELDS(AreaLockButton, Shared::BaseUIButton, hintBubbleAnimator, hintBubble, lockKeyGraphic, areaSign,
           glowFX, openedSprite)

protected:
    void OnCreated() override;

private:
    void Rattle();
    void ToggleLockHintBubble(bool isShown);
    void PlayLockIdleAnimation();
    void FlyAway();

    engine::Ref<Utils::SmoothMovementComponent> hintBubbleAnimator;
    engine::Ref<engine::Image> hintBubble;
    engine::Ref<engine::Image> lockKeyGraphic;
    engine::Ref<engine::Image> areaSign;
    std::vector<engine::Ref<engine::Image>> glowFX;
    engine::AssetRef<engine::Texture> openedSprite;

    HubAreaType areaTypeForHint{};
    bool isOpening = false;
};

}  // namespace Map
