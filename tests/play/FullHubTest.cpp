#include <gtest/gtest.h>

#include <map>

#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "tests/play/HubPlay.h"

namespace {

using engine::Vec3;
using HubArea::CharControllerBase;
using tests::HubPlay;

/// Home with so many pets of all kinds, and nobody who touches them.
void LeaveAlone(int petsOfEachKindAndForm, int minutes) {
    const std::filesystem::path folder = HubPlay::MakeFolder();
    HubPlay play(folder);
    for (const Enums::PombitType kind : HubPlay::SavedPets().AreaPombits()) {
        for (int i = 0; i < petsOfEachKindAndForm; ++i) {
            HubPlay::SavedPets().AddAdult(kind);
            HubPlay::SavedPets().AddBlob(kind);
        }
    }
    play.Enter();

    struct Life {
        Vec3 start;
        bool hasMoved = false;
        HubArea::IntentionType intention{};
        int secondsWithIt = 0;
    };
    std::map<const CharControllerBase*, Life> lives;
    for (const CharControllerBase* pet : HubPlay::Pets()) {
        lives[pet].start = pet->GetTransform().Position();
    }
    EXPECT_EQ(lives.size(), static_cast<size_t>(petsOfEachKindAndForm) * 10);
    for (int second = 0; second < minutes * 60; ++second) {
        play.driver.Run(1);
        for (auto& [pet, life] : lives) {
            const Vec3 place = pet->GetTransform().Position();
            ASSERT_TRUE(std::abs(place.x) <= 30 && place.z >= 5 && place.z <= 15.5f)
                << pet->Name() << " at " << place.x << ", " << place.z;
            life.hasMoved |= glm::distance(place, life.start) > 1;
            life.secondsWithIt = pet->GetCurrentIntention() == life.intention ? life.secondsWithIt + 1 : 0;
            life.intention = pet->GetCurrentIntention();
            EXPECT_TRUE(life.intention == HubArea::IntentionType::None || life.secondsWithIt < 120)
                << pet->Name() << " " << engine::NameOf(life.intention);
        }
    }
    for (const auto& [pet, life] : lives) {
        EXPECT_TRUE(life.hasMoved) << pet->Name();
    }
    EXPECT_EQ(engine::LoggedErrors(), 0);
    play.driver.Quit();
    std::filesystem::remove_all(folder);
}

}  // namespace

TEST(FullHub, KeepsTwentyMovingForTenMinutes) {
    LeaveAlone(2, 10);
}

// So many that the floor has its small cells.
TEST(FullHub, KeepsFiftyMovingForTenMinutes) {
    LeaveAlone(5, 10);
}
