#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Enums/HubAreaType.h"
#include "game/Shared/Data/MergeProgressDataManager.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Utils/SmoothMovementComponent.h"

namespace Map {

using Enums::HubAreaType;

/// The padlock of an area that still sleeps. In its bubble is what opens it; it fades when the camera leaves.
/// When its area wakes up, it rattles and springs open.
class AreaLockButton : public Shared::BaseUIButton {
public:
    /// With the area that has to be finished first.
    engine::Event<void(HubAreaType area)> AreaLockPressed;

    void Init(HubAreaType newAreaTypeForHint, const engine::AssetRef<engine::Texture>& lockSprite);
    /// The bubble shows the area that has to be finished first: its emblem and its grown pets. Who is missing
    /// is a shadow.
    void PointTo(HubAreaType area, const engine::AssetRef<engine::Texture>& emblem,
                 const Shared::MergeProgressDataManager& progress);
    void UpdateLockHintVisibility(float alpha);
    /// A key knocks, and it sleeps on. Its bubble tells once more what it waits for.
    void StayShut();
    /// Taps go through it to its island from now on. The callback comes at the moment in which the lock
    /// springs open; it is gone soon after.
    void SpringOpen(engine::Callback<void()> whenOpen);

    FIELDS(AreaLockButton, Shared::BaseUIButton, hintBubbleAnimator, hintBubble, lockKeyGraphic, areaSign,
           areaPets, missingColor, glowFX, openedSprite)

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
    std::vector<engine::Ref<engine::SkeletonGraphic>> areaPets;  // one for each kind
    engine::Color missingColor;                                  // covers those that aren't grown yet
    std::vector<engine::Ref<engine::Image>> glowFX;
    engine::AssetRef<engine::Texture> openedSprite;

    HubAreaType areaTypeForHint{};
    bool isOpening = false;
};

}  // namespace Map
