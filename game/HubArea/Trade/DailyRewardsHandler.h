#pragma once

#include "game/HubArea/Data/DailyRewardsDataHolder.h"

namespace HubArea {

/// What the hub does after a reward was taken.
enum class UnlockedDailyRewardOutcome {
    None,
    SpawnDefaultGiftbox,
    SpawnGrandGiftbox,
    LoadClawGame,
    LoadHomeArea
};
ENUM_NAMES(UnlockedDailyRewardOutcome, None, SpawnDefaultGiftbox, SpawnGrandGiftbox, LoadClawGame,
           LoadHomeArea)

/// Gives one reward for each day of the calendar: the first week's, then those of every later week. What was
/// taken lies in the claw rewards box until the hub brings it. The hub manager owns it.
class DailyRewardsHandler {
public:
    static constexpr int TOTAL_DAILY_REWARD_DAYS = 7;

    /// The last kind of the area is part of the grand prize.
    DailyRewardsHandler(engine::AssetRef<DailyRewardsDataHolder> rewardsHolder, PombitType finalPombitType)
        : rewardsHolder(std::move(rewardsHolder)), finalPombitType(finalPombitType) {}

    /// The present week's, one for each day.
    const std::vector<DailyRewardDataBase>& RewardsData() const;
    /// How many days of the present week were taken, from 0 to 6.
    int GetLastRewardDay() const;
    bool IsNewRewardObtainable() const;
    /// The first week stays until the day after its last reward.
    bool IsCollectingEndlessRewards() const;
    /// How much of the day has passed, from 0 to 1.
    float CalculatePendingRewardProgress() const;

    /// Gives the reward of a day of the present week. False, with an error, for a day that it does not have.
    bool TryUnlockSelectedDayRewards(int dayIndex);

    UnlockedDailyRewardOutcome UnlockedRewardOutcome() const { return outcome; }
    void ResetUnlockedRewardOutcome() { outcome = UnlockedDailyRewardOutcome::None; }

    /// For when the player closes the popup, before the outcome is reset. Tracks that he has left the reward
    /// there, and answers whether he has.
    bool CheckIfPendingRewardWasIgnored() const;

private:
    UnlockedDailyRewardOutcome Give(const DailyRewardDataBase& reward);
    UnlockedDailyRewardOutcome GiveGrandPrize();
    void GivePombit(PombitType type, HubAreaType area);
    void GiveCloth(ClothingCapsuleType capsuleType, ClothType clothType);

    engine::AssetRef<DailyRewardsDataHolder> rewardsHolder;
    PombitType finalPombitType;
    UnlockedDailyRewardOutcome outcome = UnlockedDailyRewardOutcome::None;
};

}  // namespace HubArea
