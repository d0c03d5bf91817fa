/*
 * Checks that creating, loading and resetting snapshots leaves one whole game behind, be it the
 * old or the new one. The tests build a game with BecomeGame, change it through
 * GameSnapshotController and ask Game(), which answers "a mixture" once the store and the level
 * files disagree. Where an exchange may have been cut off, FinishBrokenOff runs before
 * SavedData::Init, so that it is completed before the store is read.
 */
#include <sys/mman.h>

#include <csignal>
#include <random>

#include "engine/content/Scenes.h"
#include "framework/Base/ABTesting.h"
#include "framework/Base/AdsPerMinuteTracker.h"
#include "framework/Base/Indicators.h"
#include "framework/Base/PrivacySettings.h"
#include "framework/Base/Snapshots/GameExchange.h"
#include "tests/Disk.h"
#include "tests/framework/SnapshotsTest.h"

using namespace Varnholt;
using testing::AnyOf;
using testing::ElementsAre;
using testing::IsEmpty;
using tests::SnapshotsTest;
using enum SnapshotStorageType;

namespace {

struct Witness {
    std::atomic<int> exchanges = 0;
    std::atomic<bool> isWrong = false;
};

}  // namespace

TEST_F(SnapshotsTest, WhoeverDiesInAnExchangeHasTheOldGameOrTheNewOne) {
    constexpr int KILLS = 100;
    // MAP_SHARED keeps the page common to both sides of fork; an ordinary variable would be
    // copied, and the parent would not see the child's counts. The placement new starts the life
    // of the atomics in it.
    void* shared = mmap(nullptr, sizeof(Witness), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    Witness& witness = *new (shared) Witness;
    Run([&] {
        SavedData::Init();
        for (const char* name : {"first", "second"}) {
            BecomeGame(name);
            GameSnapshotController::CreateSnapshot(name, Local);
        }
    });
    std::mt19937 random(std::random_device{}());
    for (int i = 0; i < KILLS; ++i) {
        // Taken before the fork, because the count runs on from child to child: a higher value
        // later proves an exchange by this one.
        const int before = witness.exchanges;
        const pid_t child = fork();
        if (child == 0) {
            engine::SetMessagesPrinted(false);
            // Once wrong stays wrong, so a later good check cannot hide an earlier bad one.
            const auto expect = [&](bool isRight) { witness.isWrong = witness.isWrong || !isRight; };
            GameSnapshotController::FinishBrokenOff();
            SavedData::Init();
            // The last kill may have left "first", "second" or, after a reset, an empty game; any
            // whole one will do.
            expect(Game() != "a mixture");
            while (true) {
                for (const char* name : {"first", "second"}) {
                    Load(name);
                    expect(Game() == name);
                    ++witness.exchanges;
                    GameSnapshotController::CreateSnapshot(name, Local);
                }
                GameSnapshotController::ResetSavedData();
                expect(Game().empty());
                ++witness.exchanges;
            }
        }
        // Some die anywhere, also while they start, most while the files are exchanged.
        const bool isAimed = i % 4 != 0;
        while (isAimed &&
               (witness.exchanges == before || !std::filesystem::exists(home / "exchange/ready"))) {
            // With WNOHANG a 0 means that the child still runs; without this check a crashed child
            // would keep the loop waiting for ever.
            ASSERT_EQ(waitpid(child, nullptr, WNOHANG), 0) << "the game has ended by itself";
            usleep(20);
        }
        // Aimed kills fall 0 to 1999 microseconds after the wait above, the others (i = 0, 4, 8
        // and so on, 25 of 100) up to 19999 after the fork.
        usleep(random() % (isAimed ? 2'000 : 20'000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        ASSERT_FALSE(witness.isWrong) << "after kill " << i;
    }
}

TEST_F(SnapshotsTest, AWholeGameStandsThereWhereverTheDiskFails) {
    Run([&] {
        Begin();
        BecomeGame("kept");
        GameSnapshotController::CreateSnapshot("kept", Local);
        BecomeGame("present");
        SavedData::Save();
        SavedData::WaitUntilSaved();
    });
    // The first work overwrites "kept" while "present" is being played, so after it the snapshot
    // may hold either game; this is why the check below accepts both.
    const std::function<void()> WORKS[] = {
        [] { GameSnapshotController::CreateSnapshot("kept", Local); },
        [] { Load("kept"); },
        GameSnapshotController::ResetSavedData,
    };
    for (const auto& work : WORKS) {
        SCOPED_TRACE(&work - WORKS);
        tests::Disk::FailEverywhere(home, Begin, work, [&] {
            EXPECT_NE(Game(), "a mixture");
            Load("kept");
            EXPECT_THAT(Game(), AnyOf("kept", "present"));
        });
    }
    // The start that finishes an exchange may break off as well.
    Run([] { GameExchange::Prepare(LocalSnapshots::Find("kept").value().path); });
    // The exchange prepared above is left unfinished, so Begin has to complete it, and "kept" must
    // come out even if an earlier start broke off.
    const auto expect = [&] {
        Begin();
        EXPECT_EQ(Game(), "kept");
    };
    tests::Disk::FailEverywhere(
        home, [] {}, Begin, expect);
}

TEST_F(SnapshotsTest, BringsAGameBackBetweenTwoScenesForGood) {
    std::filesystem::create_directories(content / "scenes");
    Write(content / "scenes" / "Hub.json", R"({"objects": []})");
    Write(content / "scenes" / "Title.json", R"({"objects": []})");
    Play([&] {
        engine::Scenes::Load("Hub");
        PlaySeconds(0.1f);
        BecomeGame("old");
        Write(data / "app_config.json", "the device's");
        // The name is trimmed: Load("kept") below finds what was stored as " kept ".
        GameSnapshotController::CreateSnapshot(" kept ", Local);
        BecomeGame("new");
        // The exchange waits for a change of scene, which this handler brings about; until then
        // the new game stays in place.
        GameSnapshotController::GameReady().Subscribe(engine::FOREVER, [] { engine::Scenes::Load("Title"); });
        Messages();
        Load("kept");
        EXPECT_EQ(Game(), "new") << "the old scene may still save";
        // Written after the request but still into the game that is leaving, so it has to vanish
        // with it.
        SavedData::SetInt("late", 1);
        PlaySeconds(0.1f);
        EXPECT_EQ(Game(), "old");
        EXPECT_FALSE(SavedData::HasKey("late"));
        EXPECT_THAT(Messages(), ElementsAre("Saved data resetted", "Loaded 'kept'"));
    });
    Play([&] {
        EXPECT_EQ(Game(), "old");
        EXPECT_FALSE(SavedData::Launch().isFirstRun);
        GameSnapshotController::ResetSavedData();
        EXPECT_EQ(Game(), "");
        EXPECT_TRUE(SavedData::Launch().isFirstRun);
        EXPECT_EQ(Read(data / "app_config.json"), "the device's");
        const std::filesystem::path kept = LocalSnapshots::Find("kept").value().path;
        EXPECT_FALSE(std::filesystem::exists(kept / "app_config.json"));
    });
}

TEST_F(SnapshotsTest, WhoeverKeepsValuesTakesUpThoseOfTheOtherGame) {
    const std::string ads = "1|60|4|5|6";
    Play([&] {
        // This reference stays in use across the reset and the load, so the controller itself has
        // to take up the new value.
        IndicatorController& music = IndicatorManager::GetController(IndicatorType::Music);
        music.SetOn(false);
        ABTesting::Assign({.testId = 3, .variantId = 7, .variantParameters = "fast"});
        SavedData::SetInt("age_privacy", 4);
        PrivacySettings::ReadPrivacySettings();
        SavedData::SetJSON("AdsPerMinute", ads);
        GameSnapshotController::CreateSnapshot("kept", Local);

        GameSnapshotController::ResetSavedData();
        PrivacySettings::ReadPrivacySettings();
        EXPECT_TRUE(music.IsOn());
        EXPECT_EQ(ABTesting::Current().testId, 0);
        EXPECT_EQ(PrivacySettings::Current().userAge, 1);

        Load("kept");
        PrivacySettings::ReadPrivacySettings();
        EXPECT_FALSE(music.IsOn());
        EXPECT_EQ(ABTesting::Current().variantId, 7);
        EXPECT_EQ(PrivacySettings::Current().userAge, 4);
        AdsPerMinuteTracker::OnApplicationQuit();
        EXPECT_EQ(SavedData::GetJSON("AdsPerMinute"), ads);
    });
}

TEST_F(SnapshotsTest, NeverLosesTheGameToABadNameOrSnapshot) {
    Play([&] {
        BecomeGame("present");
        Messages();
        for (const char* name : {"", " ", ".", " .. ", "a/b", "a\\b", "/tmp"}) {
            GameSnapshotController::CreateSnapshot(name, Local);
        }
        EXPECT_THAT(LocalSnapshots::All(), IsEmpty());
        // Longer than the 255 bytes that common file systems allow a name, so the creation fails
        // and sends the first message below; the seven names above are turned down without one.
        GameSnapshotController::CreateSnapshot(std::string(300, 'x'), Local);
        GameSnapshotController::CreateSnapshot("broken", Local);
        const GameSnapshot broken = LocalSnapshots::Find("broken").value();
        for (const char* file : {"saved_data.json", "saved_data_temp.json", "saved_data_backup.json"}) {
            Write(std::filesystem::path(broken.path) / file, "{");
        }
        GameSnapshotController::Load(broken);
        GameSnapshotController::RemoveSnapshot(broken);
        // The variable is a copy and outlives the removal, so this load meets a path that is gone.
        GameSnapshotController::Load(broken);
        EXPECT_THAT(Messages(), ElementsAre("Failed creating snapshot. Check console for details.",
                                            "Failed to load 'broken'",
                                            "Failed loading 'broken' snapshot. Path doesn't exist."));
        EXPECT_EQ(Game(), "present");
    });
}
