#pragma once

#include <variant>

#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Transform.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Data/FoodItemsData.h"
#include "game/SavedData/WaitingItems.h"

namespace HubArea::ClawRewards {

using SavedData::ClothingCapsuleReward;
using Prize = std::variant<PombitType, ClothingCapsuleReward, FoodType>;

/// A prize as it lies in a box and flies out of it. The object above it is its slot in the box. The same item
/// shows one prize after another, always of one kind.
class BoxItem : public engine::Component {
public:
    void SetPrize(const Prize& newPrize, const FoodItemsData& foods);
    const Prize& GetPrize() const { return prize; }

    /// Grows out of a point of the box into its slot.
    void Appear(engine::Vec3 from, float time, engine::Ease ease, engine::Callback<void()> whenReady = {});
    /// On an arc, outside of the box.
    void FlyTo(engine::Vec3 target, float time, engine::Callback<void()> whenArrived);
    void Shrink(float time, engine::Callback<void()> whenGone);
    /// Back into the slot, out of sight.
    void Rest();

    FIELDS(BoxItem, engine::Component, trailParticles, capsule, food)

private:
    engine::Ref<engine::Object> trailParticles;     // while it flies
    engine::Ref<engine::SkeletonRenderer> capsule;  // one of both shows the prize
    engine::Ref<engine::SpriteRenderer> food;

    engine::Ref<engine::Object> slot;  // once it has been there
    Prize prize;
};

}  // namespace HubArea::ClawRewards
