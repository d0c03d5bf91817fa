/*
 * Adapts the common reward container to the shop by choosing its saved list, its drawing and its
 * opening wait.
 */
#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/ClawRewards/ClawRewardContainerBase.h"

namespace HubArea::ClawRewards {

/// Brings what the player has bought or traded.
class ClawShopBag : public ClawRewardContainerBase {
public:
    void Show(RewardContainerType newType, int sortingOrder) override;

    FIELDS(ClawShopBag, ClawRewardContainerBase, drawing)

private:
    // Coins and materials keep the base's 0, so emptying skips both.
    SavedData::WaitingItems& SavedItems() const override;
    engine::Routine GetSpawnWaitSubroutine() override;

    engine::Ref<engine::SkeletonRenderer> drawing;
};

}  // namespace HubArea::ClawRewards
