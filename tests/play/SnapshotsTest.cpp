#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "framework/Base/Snapshots/LocalSnapshots.h"
#include "game/SavedData/PlayerDataManager.h"
#include "tests/play/HubPlay.h"

namespace Controller = Varnholt::GameSnapshotController;
using Enums::PombitType;
using SavedData::SavedDataManager;
using tests::HubPlay;
using Varnholt::SnapshotStorageType;

namespace {

SavedData::PlayerDataManager& Player() {
    return SavedDataManager::Instance().PlayerData();
}

size_t Momos() {
    return static_cast<size_t>(HubPlay::SavedPets().Blobs().Get(PombitType::Momo));
}

void ReachTitle(HubPlay& play) {
    play.driver.WaitFor(
        "the title", [] { return engine::Scenes::Current() == "Intro"; }, 5);
}

// Each life ends with one coin more, which saves whatever the game holds in memory.
void EarnACoin(HubPlay& play) {
    Player().SetCoins(Player().Coins() + 1);
    play.driver.Run(2);
}

void ExchangeGames(HubPlay& play, uint64_t life) {
    if (life == 1) {
        play.Enter();
        Player().SetCoins(100);
        const size_t momos = Momos();
        Controller::CreateSnapshot("before", SnapshotStorageType::Local);
        Player().SetCoins(500);
        HubPlay::SavedPets().AddBlob(PombitType::Momo);
        Controller::Load(Varnholt::LocalSnapshots::Find("before").value());
        ReachTitle(play);
        EXPECT_EQ(Player().Coins(), 100);
        EXPECT_EQ(Momos(), momos);
        play.Enter();
        EarnACoin(play);
    } else if (life == 2) {
        play.Enter();
        EXPECT_EQ(Player().Coins(), 101);
        Controller::ResetSavedData();
        ReachTitle(play);
        EXPECT_EQ(Player().Coins(), 0);
        EXPECT_TRUE(Varnholt::SavedData::Launch().isFirstRun);
        EarnACoin(play);
    } else {
        play.driver.Run(2);
        EXPECT_EQ(Player().Coins(), 1);
        EXPECT_TRUE(Varnholt::LocalSnapshots::Find("before"));
    }
}

}  // namespace

TEST(Snapshots, TheGameThatWasBroughtBackIsTheOneThatRunsAndStays) {
    HubPlay::PlayLives(3, ExchangeGames);
}
