#pragma once

#include "game/HubArea/ClawRewards/ClawRewardContainerBase.h"

namespace HubArea::ClawRewards {

/// Brings what the player has bought or traded.
class ClawShopBag : public ClawRewardContainerBase {
public:
    FIELDS(ClawShopBag, ClawRewardContainerBase)

private:
    SavedData::WaitingItems& SavedItems() const override;
    engine::Routine GetSpawnWaitSubroutine() override;
};

}  // namespace HubArea::ClawRewards
