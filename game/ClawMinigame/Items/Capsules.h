#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/ClawMinigame/Items/ItemBase.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/PombitType.h"

namespace ClawMinigame {

/// A prize that is drawn by a skeleton. It lies in the machine without the shadow that it has elsewhere.
class CapsuleBase : public ItemBase {
public:
    void OnTaken() override;
    /// The claw, at this place of the x axis, came for it in vain: it is seen to leap out of the heap, in
    /// which it lies so deep, and makes fun of it.
    void Tease(float clawX, float depth);
    bool LookOut() override;
    void Duck() override;
    Shared::ItemGraphicData GraphicData() const override {
        return {.skeleton = skeletonAnimation->Data(), .skinName = SkinName()};
    }
    void SetSortingOrder(engine::SortingLayer layer) override { skeletonAnimation->sortingLayer = layer; }

    FIELDS(CapsuleBase, ItemBase, skeletonAnimation)

protected:
    void OnEnabled() override { ShowSkin(); }

    void OnTossed() override { Act("Tossed"); }
    virtual std::string SkinName() const = 0;
    void ShowSkin();
    /// So far above its place, upright or leaning so far, and before all others, until its movement is over.
    void StandUp(const std::string& movement, float height, float lean);
    bool IsStanding() const { return orderInHeap.has_value(); }

private:
    void Act(const std::string& movement);
    void LieDown();

    engine::Ref<engine::SkeletonRenderer> skeletonAnimation;
    std::optional<int> orderInHeap;  // while it stands before the others
};

/// A baby pet, wide awake.
class CharacterCapsule : public CapsuleBase {
public:
    std::string Key() const override { return engine::NameOf(pombitType); }
    CustomDataBlock CustomData() const override { return {.pombitType = pombitType}; }
    void Hope() override;

    FIELDS(CharacterCapsule, CapsuleBase, pombitType)

private:
    std::string SkinName() const override;

    PombitType pombitType{};
};

/// Something to wear. Which kind, it is told when it comes into the machine.
class ClothingCapsule : public CapsuleBase {
public:
    std::string Key() const override { return engine::NameOf(capsuleType) + "Cloth"; }
    CustomDataBlock CustomData() const override {
        return {.clothingCapsuleType = capsuleType, .clothType = clothType};
    }
    void SetClothType(ClothType type);

    FIELDS(ClothingCapsule, CapsuleBase, capsuleType)

private:
    std::string PrizeName() const override { return engine::NameOf(capsuleType) + engine::NameOf(clothType); }
    std::string SkinName() const override;

    ClothingCapsuleType capsuleType{};
    ClothType clothType = ClothType::Clipper;
};

}  // namespace ClawMinigame
