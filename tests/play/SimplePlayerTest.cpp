#include <fmt/ranges.h>

#include <cstdlib>

#include "engine/base/Random.h"
#include "game/AbTesting/AbTestingManager.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
#include "tests/Folder.h"
#include "tests/play/Analyst.h"
#include "tests/play/Arrival.h"
#include "tests/play/Setting.h"
#include "tests/play/SimplePlayer.h"
#include "tools/playthrough/Film.h"
#include "tools/playthrough/Recorder.h"

namespace {

using Enums::HubAreaType;
using tests::HubPlay;
using tests::Setting;

/// Each of the first steps once, and nothing twice that happens once in a life.
void ExpectToldOnce(const std::map<std::string, int>& events) {
    for (const char* step : {"page_view/VarnIntro", "Gameplay/Unlock character/Momo Blob Hatch",
                             "Gameplay/Unlock character/Momo Adult Merge", "Gameplay/Claw game/1 time",
                             "Gameplay/Complete tutorial/HatchTutorial Home", "Gameplay/Unlock toy/Speaker",
                             "Gameplay/Daily rewards/Claim Day 1", "Gameplay/Total playtime/00:05:00"}) {
        EXPECT_TRUE(events.contains(step)) << step;
    }
    for (const auto& [event, count] : events) {
        const bool mayComeAgain =
            event.starts_with("page_view/") || event.starts_with("Gameplay/Complete tutorial/Recurrent") ||
            event.starts_with("Gameplay/Complete tutorial/GiftUnbox") ||
            event.starts_with("Gameplay/Trading/") || event.find("/Ignore Day ") != std::string::npos;
        EXPECT_TRUE(count == 1 || mayComeAgain) << event << " came " << count << " times";
    }
}

}  // namespace

// Somebody's first minutes in Home. Settings make it longer, or begin in another area: see docs/balance.md.
TEST(SimplePlayer, AlwaysFindsSomethingNew) {
    const char* name = std::getenv("SIMPLE_PLAYER_AREA");
    const HubAreaType area = engine::EnumFromName<HubAreaType>(name ? name : "Home").value();
    if (const char* sound = std::getenv("SIMPLE_PLAYER_SOUND")) {
        Playthrough::Recorder::Start(sound);
    }
    if (const char* pictures = std::getenv("SIMPLE_PLAYER_PICTURES")) {
        Playthrough::Film::Start(pictures);
    }
    const std::filesystem::path folder = tests::MakeFolder();
    HubPlay play(folder, static_cast<uint64_t>(Setting("SIMPLE_PLAYER_SEED", 1)));
    const char* events = std::getenv("SIMPLE_PLAYER_EVENTS");
    const tests::Analyst analyst(events ? events : "");
    if (const char* variant = std::getenv("SIMPLE_PLAYER_VARIANT")) {
        AbTesting::AbTestingManager::SetDebugTestOverride(AbTesting::AbTest::Balance, true,
                                                          std::atoi(variant));
    }
    play.hasTutorials = true;
    play.driver.WaitFor("the save", &Varnholt::SavedData::IsInitialized, 5);
    if (area != HubAreaType::Home) {
        tests::ArriveIn(area);
    }
    play.Enter(area);
    tests::SimplePlayer player(play, area, Setting("SIMPLE_PLAYER_SESSION", 10));
    player.PlayFor(Setting("SIMPLE_PLAYER_MINUTES", 12));

    const tests::PlayDiary& diary = player.Diary();
    const double firstHour = std::min(player.Minute(), 60.0);
    std::cout << "longest time without anything new: " << diary.LongestPause(firstHour) << " minutes\n";
    std::cout << fmt::format("pets hatched or merged at {:.0f}\n", fmt::join(diary.PetMinutes(), " "));
    EXPECT_LT(diary.MinuteOf("grown pet of kind 1"), area == HubAreaType::Home ? 2 : 15);
    EXPECT_LT(diary.MinuteOf("toy 2"), 10);
    EXPECT_LT(diary.LongestPause(firstHour), 10);
    EXPECT_LT(player.IdleMinutes(), 0.05 * player.Minute());
    if (area == HubAreaType::Home) {
        ExpectToldOnce(analyst.Counts());
    }
    EXPECT_EQ(engine::LoggedErrors(), 0);
    play.driver.Quit();
    std::filesystem::remove_all(folder);
}
