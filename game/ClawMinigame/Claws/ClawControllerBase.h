#pragma once

#include <optional>

#include "engine/colliders/Collider.h"
#include "engine/interface/PointerEvent.h"
#include "game/ClawMinigame/Claws/ClawDrive.h"
#include "game/ClawMinigame/Claws/IClawController.h"
#include "game/ClawMinigame/Claws/IgnoredItems.h"
#include "game/ClawMinigame/Data/ClawData.h"
#include "game/ClawMinigame/Difficulty/DetectedItemsFilter.h"
#include "game/ClawMinigame/Items/ItemsDetector.h"

namespace ClawMinigame {

/// What all claws share: they drive along the top of the machine, go through a grab, hold what their detector
/// touches and let go of it in the end. Each claw adds its trick.
class ClawControllerBase : public engine::Component,
                           public IClawController,
                           public engine::DragHandler,
                           public engine::PointerClickHandler {
public:
    engine::Object& GameObject() const override { return Owner(); }
    void Init(const GameConfig& newConfig, engine::Camera& camera, engine::Transform& newItemsContainer,
              Bounds positionBounds, engine::AssetRef<Sound::ClawSoundsPackData> newSoundsPack) override;

    void Activate(bool isShown, engine::Vec3 position = engine::Vec3(0)) override;
    void ToggleItemsCollection(bool isEnabled) override { isCollectingItems = !isEnabled; }
    void SetRemainingTurnsCount(int turns) override { remainingTurns = turns; }
    void MoveToPosition(engine::Vec3 position) override;
    void Move(Enums::Directions direction) override;
    void Stop() override { drive.Stop(); }
    bool TryGrab(engine::Ref<engine::Transform> target) override;
    void IgnoreCollisions(ItemBase& item, float delay) override { ignoredItems.Add(item, delay); }
    void PlayFlashColorAnimation() override { animator->PlayFlashColorAnimation(); }
    void UpdateManually() override;

    Enums::ClawType Type() const override { return type; }
    int RemainingTurns() const override { return remainingTurns; }
    float PhysicsModeUpdateDelay() const override { return data->physicsUpdateDelay; }
    bool IsCollectingItems() const override { return isCollectingItems; }
    bool IsGrabbing() const override { return isCollectingItems && itemsDetector->Owner().IsSwitchedOn(); }
    bool IsTransitioning() const override { return isTransitioning; }
    engine::Vec3 Position() const override { return GetTransform().Position(); }
    Pivot PivotPoint() const override;
    const std::vector<engine::Ref<ItemBase>>& CollectedItems() const override { return collectedItems; }
    bool IsCollisionIgnored(const ItemBase& item) const override { return ignoredItems.Contains(item); }
    bool IsInsidePhysicsBounds(engine::Vec3 position) const override;

    FIELDS(ClawControllerBase, engine::Component, type, animator, itemsDetector, pivotPoint, heightToHide,
           moveEase, touchCollider, touchColliderHeightOffset)

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    /// Whether what the claw holds is collected when the grab's animation is over.
    virtual bool IsItemCollectedOnGrabAnimationEnd() const { return true; }
    /// Whether all prizes shrink together, rather than each in its own way.
    virtual bool IsCollectedItemAnimationOptimized() const { return true; }

    void OnTransitionStart();
    virtual void OnTransitionComplete(bool isShown);
    /// Whether the claw takes the item, or makes it burst.
    virtual bool TryDetectItem(ItemBase& item);
    virtual void CollectDetectedItems();
    engine::Transform& Detector() const { return itemsDetector->GetTransform(); }
    void ToggleDetector(bool isOn) { itemsDetector->Owner().SetActive(isOn); }
    /// What has slipped too far away by the end of the grab is lost.
    bool IsItemProperlyGrabbed(const ItemBase& item) const;

    const GameConfig& Config() const { return *config; }
    engine::Transform& Head() const { return *pivotPoint; }
    engine::Transform& ItemsContainer() const { return *itemsContainer; }
    const engine::AssetRef<Sound::ClawSoundsPackData>& SoundsPack() const { return soundsPack; }
    Enums::Directions Direction() const { return drive.Direction(); }

private:
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;
    void OnPointerClick(engine::PointerEvent& event) override;

    bool MayDrive() const { return !isTransitioning && !isCollectingItems; }
    void ToggleColliders(bool isOn);
    bool TryHold(ItemBase& item);
    void PushDown(ItemBase& item) const;
    void ShrinkTogether(const std::vector<engine::Ref<ItemBase>>& items);

    Enums::ClawType type{};
    engine::Ref<Animation::ClawAnimator> animator;
    engine::Ref<ItemsDetector> itemsDetector;   // on an object of its own, which is switched on for grabs
    engine::Ref<engine::Transform> pivotPoint;  // the head, which goes up and down and holds the prizes
    float heightToHide = 0;                     // of the head, before it drops in
    engine::Curve moveEase;
    engine::Ref<engine::Collider> touchCollider;  // on an object of its own, which follows the head
    float touchColliderHeightOffset = 0;

    const GameConfig* config = nullptr;
    const ClawData* data = nullptr;
    engine::Ref<engine::Transform> itemsContainer;
    engine::AssetRef<Sound::ClawSoundsPackData> soundsPack;
    std::optional<DetectedItemsFilter> filter;
    std::vector<engine::Ref<engine::BodyShape>> colliders;  // of the head; push the items, during a grab only

    ClawDrive drive;
    IgnoredItems ignoredItems;
    int remainingTurns = 0;
    bool isTransitioning = false;
    bool isCollectingItems = false;
    std::vector<engine::Ref<ItemBase>> collectedItems;  // in the order in which they were touched
};

}  // namespace ClawMinigame
