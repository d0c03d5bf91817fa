#include "tests/play/CuriousChild.h"

#include <fmt/format.h>

#include <iostream>
#include <numeric>

#include "tests/Folder.h"
#include "tests/play/Setting.h"

namespace {

struct CuriousChildOn : testing::TestWithParam<engine::Vec2> {};

int Count(const std::map<std::string, int>& events) {
    return std::accumulate(events.begin(), events.end(), 0,
                           [](int sum, const auto& each) { return sum + each.second; });
}

}  // namespace

// Somebody who can't read and has nobody to ask. Another child with a number in SEED, a longer play with
// minutes in CURIOUS_CHILD_MINUTES.
TEST_P(CuriousChildOn, IsAlwaysShownWhatComesNext) {
    const std::filesystem::path folder = tests::MakeFolder();
    tests::HubPlay play(folder, tests::HubPlay::Seed(), GetParam());
    play.hasTutorials = true;
    play.Enter();
    tests::CuriousChild child(play);
    child.PlayFor(60 * tests::Setting("CURIOUS_CHILD_MINUTES", 5));

    std::cout << fmt::format("longest time without a hand: {:.0f} s, without a call either: {:.0f} s\n",
                             child.withoutHand.longest, child.withoutCall.longest);
    for (const auto& [name, count] : child.answered) {
        std::cout << fmt::format("{}: {} times, {} in vain\n", name, count, child.disappointed[name]);
    }
    EXPECT_LT(child.withoutCall.longest, 180);
    EXPECT_LE(child.withoutCall.longOnes, 1);
    EXPECT_LE(Count(child.disappointed), 0.2 * Count(child.answered));
    EXPECT_EQ(engine::LoggedErrors(), 0);
    play.driver.Quit();
    std::filesystem::remove_all(folder);
}

INSTANTIATE_TEST_SUITE_P(Screens, CuriousChildOn,
                         testing::Values(engine::Vec2(1024, 768), engine::Vec2(2400, 1080)));
