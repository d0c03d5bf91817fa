#pragma once

#include "engine/colliders/RoundCollider.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Effects/EffectsManager.h"
#include "game/HubArea/House/ClawController.h"
#include "game/HubArea/House/HouseStageGraphics.h"
#include "game/HubArea/Things/InteractableWorldObject.h"
#include "game/Sound/Data/HubSound.h"

namespace HubArea::House {

/// Calls for the player while a daily reward waits.
struct DailyRewardsHint {
    engine::Ref<engine::Object> hintObject;
    engine::Ref<engine::SkeletonRenderer> present;  // tells in its Idle when it is heard
    engine::Ref<engine::SphereCollider> collider;   // beside that of the house

    void Toggle(bool isActive) const;

    FIELDS(DailyRewardsHint, engine::NoBase, hintObject, present, collider)
};

/// How the house looks: it grows piece by piece with the number of its open spots, pops under the finger and
/// takes in what has no spot. What lies before it is the work of its heir, the HouseController.
class HouseBuilding : public InteractableWorldObject {
public:
    /// What the next open spot would bring; none when the house is complete.
    engine::AssetRef<engine::Texture> NextPiece() const;

    void ToggleDailyRewardsHint(bool isShown);

    /// Where things fly that find no free spot, and how the house swallows them.
    engine::Vec3 ItemReceivePosition() const { return inventoryTarget->Position(); }
    void TryPlayItemReceiveAnimation();
    /// While pets wait inside for a spot, the one that came last calls beside the door.
    void UpdateDoorstep();

    float ScaleOnTouch() const override { return buildingBaseScale * 1.1f; }
    void PlayScaleUpAnimation() override;
    void PlayScaleDownAnimation() override;

    FIELDS(HouseBuilding, InteractableWorldObject, houseStageGraphics, buildingBaseIndex,
           buildingBaseUpgradedIndex, buildingBaseScale, startingCapsuleSpots, clawManager, clawSortingOrder,
           dailyRewardsHint, inventoryTarget, inventoryVisual, doorstep, doorLight)

protected:
    void InitBuilding(Effects::EffectsManager& effects, engine::AssetRef<Sound::HubSoundsPackData> hubSounds);
    /// The claw brings what is new when that is wanted and the house is more than it was at first.
    void UpdateHouseStage(int openSpots, bool isAnimated);

    Effects::EffectsManager& FXManager() const { return *fxManager; }
    const engine::AssetRef<Sound::HubSoundsPackData>& SoundPack() const { return soundPack; }

private:
    /// What pops under the finger.
    engine::Transform* GetActiveBuildingBase() const;
    void BuildStage(const HouseStageGraphics& stage);
    void FetchPiece(const HouseUpgradeObject& piece);
    void BringPiece(const HouseUpgradeObject& piece);
    /// Confetti! Somebody moves in, and the neighbours bow.
    void Inaugurate(const engine::Object& piece, engine::Vec3 roof);

    std::vector<HouseStageGraphics> houseStageGraphics;  // the first is the house at its smallest
    int buildingBaseIndex = 0;                           // the stage whose first piece pops
    int buildingBaseUpgradedIndex = 1;                   // the same from the second stage on
    float buildingBaseScale = 1;
    int startingCapsuleSpots = 2;  // up to here the claw is not needed
    engine::Ref<ClawController> clawManager;
    int clawSortingOrder = 1;
    DailyRewardsHint dailyRewardsHint;
    engine::Ref<engine::Transform> inventoryTarget;
    std::vector<engine::Ref<engine::Transform>> inventoryVisual;  // the first active one bounces
    engine::Ref<engine::SkeletonRenderer> doorstep;               // a capsule
    engine::Ref<engine::ParticleSystem> doorLight;                // "Come in!"

    engine::Ref<Effects::EffectsManager> fxManager;
    engine::AssetRef<Sound::HubSoundsPackData> soundPack;
    int houseStage = 0;  // from 1 on, when the spots are known
    bool isDailyRewardsHintShown = false;
    engine::Tween popTween;
    engine::Tween itemReceiveTween;
};

}  // namespace HubArea::House
