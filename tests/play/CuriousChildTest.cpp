#include "tests/play/CuriousChild.h"

#include <fmt/format.h>

#include <iostream>
#include <numeric>

#include "tests/Folder.h"
#include "tests/play/Arrival.h"
#include "tests/play/Setting.h"

namespace {

struct FirstVisit {
    Enums::HubAreaType area;
    engine::Vec2 screen;
};

struct CuriousChildIn : testing::TestWithParam<FirstVisit> {};

int Count(const std::map<std::string, int>& events) {
    return std::accumulate(events.begin(), events.end(), 0,
                           [](int sum, const auto& each) { return sum + each.second; });
}

}  // namespace

// Somebody who can't read and has nobody to ask. Another child with a number in SEED, a longer play with
// minutes in CURIOUS_CHILD_MINUTES.
TEST_P(CuriousChildIn, IsAlwaysShownWhatComesNext) {
    const auto [area, screen] = GetParam();
    const std::filesystem::path folder = tests::MakeFolder();
    tests::HubPlay play(folder, tests::HubPlay::Seed(), screen);
    play.hasTutorials = true;
    play.driver.WaitFor("the save", &Varnholt::SavedData::IsInitialized, 5);
    if (area != Enums::HubAreaType::Home) {
        tests::ArriveIn(area);
    }
    play.Enter(area);
    tests::CuriousChild child(play, area);
    child.PlayFor(60 * tests::Setting("CURIOUS_CHILD_MINUTES", 12));

    std::cout << fmt::format("longest time without a hand: {:.0f} s, without a call either: {:.0f} s\n",
                             child.withoutHand.longest, child.withoutCall.longest);
    std::cout << fmt::format("no pet in view: {:.0f} of {:.0f} s\n", child.lookedOnAlone, child.lookedOn);
    for (const auto& [name, count] : child.answered) {
        std::cout << fmt::format("{}: {} times, {} in vain\n", name, count, child.disappointed[name]);
    }
    EXPECT_LT(child.withoutCall.longest, 180);
    EXPECT_LE(child.withoutCall.longOnes, 1);
    EXPECT_LT(child.lookedOnAlone, 0.25 * child.lookedOn);
    EXPECT_LE(Count(child.disappointed), 1 + 0.2 * Count(child.answered));
    EXPECT_EQ(engine::LoggedErrors(), 0);
    play.driver.Quit();
    std::filesystem::remove_all(folder);
}

constexpr engine::Vec2 TABLET{1024, 768};
constexpr engine::Vec2 PHONE{2400, 1080};

INSTANTIATE_TEST_SUITE_P(FirstVisits, CuriousChildIn,
                         testing::Values(FirstVisit{Enums::HubAreaType::Home, TABLET},
                                         FirstVisit{Enums::HubAreaType::Home, PHONE},
                                         FirstVisit{Enums::HubAreaType::Yard, TABLET},
                                         FirstVisit{Enums::HubAreaType::Beach, PHONE},
                                         FirstVisit{Enums::HubAreaType::Japan, TABLET}),
                         [](const auto& each) {
                             return engine::NameOf(each.param.area) +
                                    (each.param.screen == TABLET ? "OnTablet" : "OnPhone");
                         });
