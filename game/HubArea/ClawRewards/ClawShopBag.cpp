/*
 * Delivers the saved shop bag through the base container's steps, with a looping movement of its
 * own drawing.
 */
#include "game/HubArea/ClawRewards/ClawShopBag.h"

#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea::ClawRewards {

SavedData::WaitingItems& ClawShopBag::SavedItems() const {
    return SavedData::SavedDataManager::Instance().RewardsData().shopBag;
}

void ClawShopBag::Show(RewardContainerType newType, int sortingOrder) {
    ClawRewardContainerBase::Show(newType, sortingOrder);
    drawing->Play("Arrive", true);
}

engine::Routine ClawShopBag::GetSpawnWaitSubroutine() {
    // No opening animation gives a length here, so the pause is fixed.
    constexpr float START_WAIT = 0.5f;
    co_yield engine::Seconds(START_WAIT);
}

}  // namespace HubArea::ClawRewards
