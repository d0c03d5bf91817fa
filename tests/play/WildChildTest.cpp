#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/base/Random.h"
#include "engine/input/Touches.h"
#include "tests/play/HubPlay.h"

namespace {

using engine::Random::Between;
using Enums::HubAreaType;
using tests::HubPlay;

constexpr engine::Vec2 SCREEN{1280, 720};

SavedData::SavedDataManager& Saved() {
    return SavedData::SavedDataManager::Instance();
}

/// Enough of everything that every part of the hub has something to do.
void GiveALot(HubAreaType area) {
    Saved().PlayerData().ToggleAreaLock(area, true);
    Saved().PlayerData().SetCoins(300);
    Saved().PlayerData().SetMaterials(120);
    SavedData::CharsSavedDataManagerBase& pets = HubPlay::SavedPets(area);
    for (const Enums::PombitType kind : pets.AreaPombits()) {
        pets.AddBlob(kind);
        pets.AddBlob(kind);
        pets.AddAdult(kind);
    }
    for (const Enums::HubTutorials lesson :
         {Enums::HubTutorials::HatchTutorial, Enums::HubTutorials::MergeBlobTutorial}) {
        Saved().TutorialData().CompleteTutorial(lesson);
    }
}

engine::Vec2 AnyPoint() {
    return {Between(0, SCREEN.x), Between(0, SCREEN.y)};
}

void DoAnything(HubPlay& play) {
    const int deed = engine::Random::Below(20);
    if (deed == 0) {
        engine::BackPressed().Raise();
    } else if (deed == 1 && Playthrough::Driver::Find("PlayButton")) {
        play.driver.Tap("PlayButton");
    } else {
        play.driver.Press(AnyPoint());
        if (deed < 10) {
            play.driver.MoveTo(AnyPoint(), Between(0.05f, 0.6f));
        }
        play.driver.Release();
    }
    play.driver.Run(Between(0, 0.5f));
}

void ExpectSoundSave() {
    EXPECT_GE(Saved().PlayerData().Coins(), 0);
    EXPECT_GE(Saved().PlayerData().Materials(), 0);
    for (const auto& area : engine::EnumMembers<HubAreaType>()) {
        const SavedData::CharsSavedDataManagerBase& pets = HubPlay::SavedPets(area.value);
        for (const SavedData::PombitCounts* counts : {&pets.Adults(), &pets.Blobs()}) {
            for (const auto& [kind, count] : *counts) {
                EXPECT_GE(count, 0) << engine::NameOf(kind);
            }
        }
    }
}

/// Whatever is open, the back key leads out to the title in the end.
void GoToTitle(HubPlay& play) {
    constexpr int MANY = 30;
    for (int i = 0; i < MANY && engine::Scenes::Current() != "Intro"; ++i) {
        engine::BackPressed().Raise();
        play.driver.Run(3);
    }
    ASSERT_EQ(engine::Scenes::Current(), "Intro");
}

class WildChild : public testing::TestWithParam<HubAreaType> {};

}  // namespace

// Longer with more minutes in WILD_CHILD_MINUTES, and another one with a number in WILD_CHILD_SEED.
TEST_P(WildChild, BreaksNothing) {
    const char* minutes = std::getenv("WILD_CHILD_MINUTES");
    const char* seed = std::getenv("WILD_CHILD_SEED");
    const std::filesystem::path folder = HubPlay::MakeFolder();
    HubPlay play(folder, seed ? std::strtoull(seed, nullptr, 10) : 1);
    play.Enter();
    GiveALot(GetParam());
    GoToTitle(play);
    play.Enter(GetParam());
    const double end = engine::Time::Now() + 60 * (minutes ? std::strtod(minutes, nullptr) : 1);
    while (engine::Time::Now() < end) {
        DoAnything(play);
    }
    ExpectSoundSave();
    GoToTitle(play);
    play.Enter();
    EXPECT_EQ(engine::LoggedErrors(), 0);
    std::filesystem::remove_all(folder);
}

INSTANTIATE_TEST_SUITE_P(InEveryArea, WildChild,
                         testing::Values(HubAreaType::Home, HubAreaType::Yard, HubAreaType::Beach,
                                         HubAreaType::Japan),
                         [](const auto& area) { return engine::NameOf(area.param); });
