#include <gtest/gtest.h>

#include "engine/app/Application.h"
#include "framework/Base/SavedData.h"
#include "game/Enums/PombitType.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/Utils/TempDataManager.h"
#include "tests/Folder.h"
#include "tests/play/HubPlay.h"

namespace {

using Enums::HubAreaType;
using SavedData::SavedDataManager;
using tests::HubPlay;

constexpr double MINUTE = 60;

SavedData::AreaEnergy& Energy() {
    return SavedDataManager::Instance().HubData(HubAreaType::Home).energy;
}

void PassInBackground(double seconds) {
    engine::Application::SetPaused(true);
    engine::Time::SetUtcNow(engine::Time::UtcNow().AddSeconds(seconds));
}

float ChargeOfPause(double seconds) {
    const float before = Energy().Energy();
    PassInBackground(seconds);
    engine::Application::SetPaused(false);
    return Energy().Energy() - before;
}

}  // namespace

TEST(AwayTest, TimeInTheBackgroundChargesTheBatteryOnceHoweverItEnds) {
    constexpr uint64_t SUDDEN_ENDS = 3;
    constexpr int PAUSES = 10;
    HubPlay::PlayLives(SUDDEN_ENDS + 1, [](HubPlay& play, uint64_t life) {
        play.driver.WaitFor("the save", &Varnholt::SavedData::IsInitialized, 5);
        if (life == 1) {
            SavedDataManager::Instance().HubData(HubAreaType::Home).toys.UnlockToy(Enums::ToyType::Cactus);
            HubPlay::SavedPets().AddBlob(Enums::PombitType::Momo);
            HubPlay::SavedPets().AddBlob(Enums::PombitType::Momo);  // who could merge doesn't play
        } else {
            engine::Time::SetUtcNow(Energy().OfflineEnergyTimestamp().AddSeconds(MINUTE));
        }
        play.Enter();
        if (life <= SUDDEN_ENDS) {
            return PassInBackground(MINUTE);  // where the system ends it
        }
        const float afterSuddenEnds = Energy().Energy();
        const float tenMinutes = ChargeOfPause(PAUSES * MINUTE);
        float inPieces = 0;
        for (int i = 0; i < PAUSES; ++i) {
            inPieces += ChargeOfPause(MINUTE);
            play.driver.Run(1);
        }
        EXPECT_GT(tenMinutes, 0.01f);
        EXPECT_NEAR(inPieces, tenMinutes, 0.0001f);
        EXPECT_NEAR(afterSuddenEnds, tenMinutes * SUDDEN_ENDS / PAUSES, 0.0001f);
        EXPECT_EQ(ChargeOfPause(9), 0);
    });
}

TEST(AwayTest, ANightWakesTheClaw) {
    HubPlay::PlayLives(1, [](HubPlay& play, uint64_t) {
        play.driver.WaitFor("the save", &Varnholt::SavedData::IsInitialized, 5);
        SavedDataManager::Instance().HubData(HubAreaType::Home).toys.UnlockToy(Enums::ToyType::Cactus);
        Energy().SetEnergy(0.2f);
        play.Enter();
        play.driver.Run(2);
        ChargeOfPause(600 * MINUTE);
        EXPECT_TRUE(tests::FindInScene<HubArea::UIManager>().Buttons().Claw().IsActivated());
    });
}

TEST(AwayTest, TheHouseCallsForThePresentOfANewDay) {
    constexpr double DAY = 24 * 60 * MINUTE;
    const std::filesystem::path folder = tests::MakeFolder();
    HubPlay play(folder);
    play.driver.WaitFor("the save", &Varnholt::SavedData::IsInitialized, 5);
    HubPlay::CompleteLessons();
    Utils::TempDataManager::Instance().hasPlayedClawGameThisSession = true;
    SavedDataManager::Instance().PlayerData().SetLastDailyRewardDay(1);
    SavedDataManager::Instance().PlayerData().SetLastDailyRewardDateTime(engine::Time::LocalNow());
    play.Enter();
    play.driver.Run(2);
    const engine::Object& hint = *play.driver.Find("House/dailyRewardsHint");
    EXPECT_FALSE(hint.IsActive());
    PassInBackground(DAY);
    engine::Application::SetPaused(false);
    EXPECT_TRUE(hint.IsActive());
    play.driver.Run(1);
    play.driver.Tap("House/dailyRewardsHint");
    play.driver.Run(1);
    EXPECT_TRUE(play.driver.Find("DailyRewardsPopup")->IsActive());
    EXPECT_EQ(engine::LoggedErrors(), 0);
    play.driver.Quit();
    std::filesystem::remove_all(folder);
}
