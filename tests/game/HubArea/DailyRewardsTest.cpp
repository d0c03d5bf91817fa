/*
 * Walks the daily rewards through days and weeks by overriding the date they see, and checks when
 * a reward is due, which list it comes from and what ends up in the box. A reward is asked for
 * with IsNewRewardObtainable and taken with TryUnlockSelectedDayRewards; the two are separate,
 * since unlocking does not itself check whether a reward is due. What is unlocked goes into the
 * saved rewards box, and the outcome tells the hub what to show next.
 */
#include "game/HubArea/Trade/DailyRewardsHandler.h"

#include "engine/base/Time.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/Types.h"
#include "game/Utils/TempDataManager.h"
#include "tests/game/Skins/Wardrobe.h"

using namespace Enums;
using HubArea::DailyRewardsHandler;
using HubArea::UnlockedDailyRewardOutcome;
using testing::ElementsAre;

namespace {

struct DailyRewards : tests::Wardrobe {
    // Has to stand before the handler, which is built from it: members are initialised in the
    // order of their declaration.
    engine::AssetRef<HubArea::DailyRewardsDataHolder> data = Open();
    DailyRewardsHandler rewards{data, PombitType::Koko};
    SavedData::RewardsSavedDataManagerBase& box = saved.RewardsData();

    static engine::AssetRef<HubArea::DailyRewardsDataHolder> Open() {
        // The types must be known before the asset is opened, as its contents are read into them.
        Game::RegisterTypes();
        return engine::Assets::Open<HubArea::DailyRewardsDataHolder>("data/hub/HomeDailyRewardsDataHolder");
    }

    // The override lives in a shared instance, so it reaches the handler without being passed to
    // it. The month is always May.
    static void SetClock(int day, int hour, int minute = 0, int year = 2026) {
        Utils::TempDataManager::Instance().dailyRewardDateTimeOverride =
            engine::DateTime::FromParts(year, 5, day, hour, minute);
    }
};

}  // namespace

TEST_F(DailyRewards, ComeOnceADayAndBeginAnewEachWeek) {
    for (int day = 1; day <= 15; ++day) {
        // One minute before midnight, so consecutive rewards are exactly 24 hours apart and the
        // day changes right after each one.
        SetClock(day, 23, 59);
        ASSERT_TRUE(rewards.IsNewRewardObtainable()) << day;
        EXPECT_EQ(&rewards.RewardsData(), day <= 7 ? &data->firstTimeRewards : &data->endlessRewards) << day;
        // Days count from 0 and start over after seven: the 7th gives 6, the 8th gives 0 again.
        EXPECT_EQ(rewards.GetLastRewardDay(), (day - 1) % 7);
        EXPECT_TRUE(rewards.TryUnlockSelectedDayRewards(rewards.GetLastRewardDay()));
        EXPECT_FALSE(rewards.IsNewRewardObtainable()) << day;
        // Taking the seventh reward does not switch the list yet. The endless rewards appear only
        // on the 8th, when the next one is due, so the first week stays visible as finished for
        // the rest of its last day.
        EXPECT_EQ(&rewards.RewardsData(), day <= 7 ? &data->firstTimeRewards : &data->endlessRewards) << day;
    }
    // The last reward was taken on the 15th, so an earlier date must not bring another one.
    SetClock(14, 12);  // set back
    EXPECT_FALSE(rewards.IsNewRewardObtainable());
    SetClock(16, 6);
    EXPECT_TRUE(rewards.IsNewRewardObtainable());
    // Six of the day's 24 hours have passed.
    EXPECT_FLOAT_EQ(rewards.CalculatePendingRewardProgress(), 0.25f);
    // Days outside 0 to 6 are refused, and the refusal must not use up the reward that is due.
    for (int day : {7, -1}) {
        EXPECT_FALSE(rewards.TryUnlockSelectedDayRewards(day));
    }
    EXPECT_TRUE(rewards.IsNewRewardObtainable());
}

TEST_F(DailyRewards, GoOnTomorrowAfterAClockThatWasFarAhead) {
    SetClock(4, 12, 0, 2029);
    rewards.TryUnlockSelectedDayRewards(0);
    SetClock(4, 12);
    // This check does more than ask. The stored date lies three years ahead, and unless it were
    // corrected here the player would wait until 2029; after it, the next day is enough.
    EXPECT_FALSE(rewards.IsNewRewardObtainable());
    SetClock(5, 12);
    EXPECT_TRUE(rewards.IsNewRewardObtainable());

    SetClock(12, 12);
    rewards.TryUnlockSelectedDayRewards(1);
    // Seven days back is not far enough for that correction. The reward taken on the 12th keeps
    // its date, so returning to the 12th brings nothing new; a corrected date would have allowed a
    // second one that day.
    SetClock(5, 12);  // a week before: that one waits
    EXPECT_FALSE(rewards.IsNewRewardObtainable());
    SetClock(12, 13);
    EXPECT_FALSE(rewards.IsNewRewardObtainable());
}

TEST_F(DailyRewards, WaitInTheBoxAndTellTheHubWhatFollows) {
    using enum UnlockedDailyRewardOutcome;
    const UnlockedDailyRewardOutcome outcomes[] = {
        SpawnDefaultGiftbox, SpawnDefaultGiftbox, SpawnDefaultGiftbox, SpawnDefaultGiftbox,
        SpawnDefaultGiftbox, LoadClawGame,        SpawnGrandGiftbox};
    EXPECT_TRUE(rewards.CheckIfPendingRewardWasIgnored());
    // Takes the whole first week without moving the clock, which works because unlocking doesn't
    // ask for the date.
    for (int day = 0; day < 7; ++day) {
        rewards.TryUnlockSelectedDayRewards(day);
        EXPECT_EQ(rewards.UnlockedRewardOutcome(), outcomes[day]) << day;
    }
    EXPECT_FALSE(rewards.CheckIfPendingRewardWasIgnored());
    // The box collects over the week, so the capsules stand in the order of the days that brought
    // them.
    EXPECT_THAT(box.clawRewardsBox.Capsules(),
                ElementsAre(PombitType::Lulu, PombitType::Nunu, PombitType::Koko));
    EXPECT_EQ(box.clawRewardsBox.Food().size(), 5u);
    ASSERT_EQ(box.clawRewardsBox.Clothes().size(), 3u);
    EXPECT_EQ(box.clawRewardsBox.Clothes().back().capsuleType, ClothingCapsuleType::Premium);
    EXPECT_EQ(saved.StoreData().GetClawPowerUpData().At(ClawType::Magnet), 1);

    // The gift box belongs to the house. From the yard the same kind of day leads to loading the
    // home area first, while the reward still goes into the box as the fourth capsule.
    saved.PlayerData().SetCurrentArea(HubAreaType::Yard);
    rewards.TryUnlockSelectedDayRewards(0);
    EXPECT_EQ(rewards.UnlockedRewardOutcome(), LoadHomeArea);
    EXPECT_EQ(box.clawRewardsBox.Capsules().size(), 4u);
}

TEST_F(DailyRewards, BringWhatCanBeSpentInTheWeeksAfterTheFirst) {
    // The first week has to be used up, or the handler would still unlock from the first list and
    // not from the endless one.
    for (int day = 0; day < 7; ++day) {
        SetClock(day + 1, 12);
        rewards.TryUnlockSelectedDayRewards(day);
    }
    SetClock(8, 12);
    ASSERT_TRUE(rewards.IsNewRewardObtainable());
    const auto unlock = [this](HubArea::RewardType type) {
        // The day is looked up by its type, so the test holds when the rewards are put in another
        // order. If the type were absent, the index would be the list's size, and the unlock would
        // be refused.
        const auto reward =
            std::ranges::find(data->endlessRewards, type, &HubArea::DailyRewardDataBase::type);
        const auto day = static_cast<int>(reward - data->endlessRewards.begin());
        EXPECT_TRUE(rewards.TryUnlockSelectedDayRewards(day));
        return data->endlessRewards.at(static_cast<size_t>(day)).amount;
    };
    // The first week may have left coins in the box, so only the difference counts. Materials are
    // compared directly, which holds as long as that week brings none.
    const int coinsBefore = box.ClawRewardsBoxCoins();
    const int coins = unlock(HubArea::RewardType::Coins);
    EXPECT_EQ(box.ClawRewardsBoxCoins(), coinsBefore + coins);
    const int materials = unlock(HubArea::RewardType::Materials);
    EXPECT_EQ(box.ClawRewardsBoxMaterials(), materials);
}
