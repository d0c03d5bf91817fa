/*
 * Decides from the saved count and date of the last reward whether a daily reward is due and which
 * list it comes from, then gives it. A reward goes into the saved claw rewards box or the store
 * data, some kinds also leave a note in TempDataManager, and the outcome tells the hub what to do
 * next. The date and the count move on after the reward was given, because the choice of list and
 * of the grand prize's capsule depends on both.
 */
#include "game/HubArea/Trade/DailyRewardsHandler.h"

#include "engine/base/Time.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SkinManagement/DressUp/ClothLottery.h"
#include "game/Tracking/TrackingManager.h"
#include "game/Utils/CollectionExtensions.h"
#include "game/Utils/GlobalConstants.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using SavedData::SavedDataManager;
using Utils::TempDataManager;

namespace {

SavedData::PlayerDataManager& Player() {
    return SavedDataManager::Instance().PlayerData();
}

// Testers may choose the day.
engine::DateTime Now() {
    const engine::DateTime& chosen = TempDataManager::Instance().dailyRewardDateTimeOverride;
    // A default DateTime stands for no choice, and the local clock is used.
    return chosen == engine::DateTime() ? engine::Time::LocalNow() : chosen;
}

// A reward that was taken more than a week ahead comes from a clock that was wrong. It counts as one of today
// from then on, so that the next one comes tomorrow. A nearer one waits: whoever sets the clock back by a day
// and forth again gets nothing twice.
engine::DateTime DateOfLastReward() {
    const engine::DateTime today = Now().Date();
    // With today the 1st, a reward dated the 9th is eight days ahead and is moved to now. One
    // dated the 8th is exactly seven days ahead and is left alone.
    if (engine::SecondsBetween(today, Player().LastDailyRewardDateTime().Date()) >
        7 * Utils::SECONDS_IN_DAY) {
        Player().SetLastDailyRewardDateTime(Now());
    }
    return Player().LastDailyRewardDateTime().Date();
}

}  // namespace

const std::vector<DailyRewardDataBase>& DailyRewardsHandler::RewardsData() const {
    return IsCollectingEndlessRewards() ? rewardsHolder->endlessRewards : rewardsHolder->firstTimeRewards;
}

int DailyRewardsHandler::GetLastRewardDay() const {
    // The saved count runs on over the weeks, so 9 rewards taken give 2 for the present week.
    return Player().LastDailyRewardDay() % TOTAL_DAILY_REWARD_DAYS;
}

bool DailyRewardsHandler::IsNewRewardObtainable() const {
    // Whole dates are compared, not hours: after a reward at 23:50 the next one is due at
    // midnight. The call may also rewrite the saved date, although the method is const.
    return DateOfLastReward() < Now().Date();
}

bool DailyRewardsHandler::IsCollectingEndlessRewards() const {
    const int daysTaken = Player().LastDailyRewardDay();
    // The count of 7 is ambiguous, so the date decides: on the day of the seventh reward the first
    // list stays, and on the next day the endless one takes over. From 8 on the count is enough.
    return daysTaken > TOTAL_DAILY_REWARD_DAYS ||
           (daysTaken == TOTAL_DAILY_REWARD_DAYS && IsNewRewardObtainable());
}

float DailyRewardsHandler::CalculatePendingRewardProgress() const {
    const engine::DateTime now = Now();
    // At 18:00 this gives 0.75.
    return static_cast<float>(engine::SecondsBetween(now.Date(), now) / Utils::SECONDS_IN_DAY);
}

bool DailyRewardsHandler::TryUnlockSelectedDayRewards(int dayIndex) {
    // A negative index turns into a huge unsigned one, so the single check below covers both ends.
    // Whether a reward is due today is not checked here; that is for the caller to ask first.
    const auto day = static_cast<size_t>(dayIndex);
    if (day >= RewardsData().size()) {
        engine::LogError(
            "[DAILY REWARDS HANDLER]: Daily reward day index is out of rewards data list bounds!");
        return false;
    }
    // Has to come before the count and the date change. With 6 taken, the grand prize still sees
    // the first week and picks a Premium capsule; with the count at 7 and the old date it would
    // already see the endless weeks.
    outcome = Give(RewardsData()[day]);
    Player().SetLastDailyRewardDay(Player().LastDailyRewardDay() + 1);
    Player().SetLastDailyRewardDateTime(Now());
    Tracking::TrackingManager::TrackClaimedDailyReward();
    return true;
}

UnlockedDailyRewardOutcome DailyRewardsHandler::Give(const DailyRewardDataBase& reward) {
    SavedData::RewardsSavedDataManagerBase& saved = SavedDataManager::Instance().RewardsData();
    switch (reward.type) {
        case RewardType::CharacterCapsule:
            GivePombit(reward.pombitType, reward.hubAreaType);
            // The capsule lies in the box of its own area, so a giftbox can appear here only if
            // that is the area of the present rewards data.
            return reward.hubAreaType == saved.HubType() ? UnlockedDailyRewardOutcome::SpawnDefaultGiftbox
                                                         : UnlockedDailyRewardOutcome::LoadHomeArea;
        case RewardType::ClothCapsule:
            GiveCloth(reward.capsuleType, reward.clothType);
            break;
        case RewardType::Coins:
            saved.AddCoinsToClawRewardsBox(reward.amount);
            break;
        case RewardType::Materials:
            saved.AddMaterialsToClawRewardsBox(reward.amount);
            break;
        case RewardType::Food:
            saved.clawRewardsBox.AddFood(reward.foodTypes);
            break;
        case RewardType::ClawPowerUp:
            SavedDataManager::Instance().StoreData().AddClawPowerUp(reward.powerUpType, 1);
            TempDataManager::Instance().unlockedPowerUpFromDailyRewards = reward.powerUpType;
            return UnlockedDailyRewardOutcome::LoadClawGame;
        case RewardType::GrandPrize:
            return GiveGrandPrize();
    }
    // Reached by the kinds that left the switch with break: their reward is in the box of the
    // present area.
    return UnlockedDailyRewardOutcome::SpawnDefaultGiftbox;
}

UnlockedDailyRewardOutcome DailyRewardsHandler::GiveGrandPrize() {
    const auto clothes = SkinManagement::ClothLottery::GetAvailableClothTypes(false);
    // With no cloth type available, the grand prize consists of the pombit alone.
    if (!clothes.empty()) {
        GiveCloth(IsCollectingEndlessRewards() ? ClothingCapsuleType::Regular : ClothingCapsuleType::Premium,
                  Utils::GetRandomItem(clothes).type);
    }
    GivePombit(finalPombitType, SavedDataManager::Instance().PlayerData().CurrentArea());
    return UnlockedDailyRewardOutcome::SpawnGrandGiftbox;
}

void DailyRewardsHandler::GivePombit(PombitType type, HubAreaType area) {
    // The box keeps the reward itself; the note in TempDataManager tells which one it was and is
    // overwritten by the next pombit.
    SavedDataManager::Instance().RewardsData(area).clawRewardsBox.AddCapsules({type});
    TempDataManager::Instance().unlockedPombitFromDailyRewards = {type, area};
}

void DailyRewardsHandler::GiveCloth(ClothingCapsuleType capsuleType, ClothType clothType) {
    SavedDataManager::Instance().RewardsData().clawRewardsBox.AddClothes({{capsuleType, clothType}});
    TempDataManager::Instance().unlockedClothFromDailyRewards = {capsuleType, clothType};
}

bool DailyRewardsHandler::CheckIfPendingRewardWasIgnored() const {
    // An outcome other than None means that a reward was taken since the last reset. The date
    // alone would not do: with a reward taken at 23:59 and the popup closed at 00:01, the next one
    // is already due, yet nothing was ignored.
    if (outcome != UnlockedDailyRewardOutcome::None || !IsNewRewardObtainable()) {
        return false;
    }
    Tracking::TrackingManager::TrackIgnoredDailyReward();
    return true;
}

}  // namespace HubArea
