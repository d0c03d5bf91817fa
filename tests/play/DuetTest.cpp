#include "game/Enums/ToyType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "tests/play/ToysPlay.h"

using namespace HubArea;

namespace {

struct DuetCase {
    HubAreaType area;
    ToyType toy;
};

struct DuetTest : tests::ToysPlay, testing::WithParamInterface<DuetCase> {};

/// "Free..." calls for a second pet; the starfish on the volleyball net helps out instead ("HelpLeft"). The
/// net that swings between two pets ("HitFromLeft") is no call.
bool IsFreeSeatCalling() {
    constexpr int TRACKS = 8;
    for (engine::SkeletonRenderer* each :
         tests::ToysPlay::Toy().Owner().GetAllInChildren<engine::SkeletonRenderer>()) {
        for (int track = 0; track < TRACKS; ++track) {
            const auto entry = each->Animations().Current(track);
            const std::string name = entry && entry->animation ? entry->animation->Name() : "";
            if (name.starts_with("Free") || name.starts_with("Help")) {
                return true;
            }
        }
    }
    return false;
}

}  // namespace

TEST_P(DuetTest, OneOfTwoPetsMayGrowUpMeanwhile) {
    const auto& [area, type] = GetParam();
    SavedData::CharsSavedDataManagerBase& pets = play.SavedPets(area);
    const std::vector<PombitType> kinds = pets.AreaPombits();
    pets.AddBlob(kinds[0]);
    pets.AddBlob(kinds[0]);
    pets.AddAdult(kinds[1]);
    Enter(area, {type});
    LookAt(Toy());
    const auto baby = std::ranges::find(play.Pets(), CharType::Blob, &CharControllerBase::GetCharType);
    CharControllerBase& seated = **baby;
    CharControllerBase& other =
        **std::find_if(baby + 1, play.Pets().end(),
                       [](const CharControllerBase* pet) { return pet->GetCharType() == CharType::Blob; });
    CharControllerBase& partner = Pet(CharType::Adult);
    DropOnToy(seated, Toy());
    DropOnToy(partner, Toy());
    play.driver.Run(1);

    SendOthersAway(other);
    other.ClearRestrictedActions();
    other.SetPosToNearestWalkableCell({Toy().GetTransform().Position().x - 6, 0, 8});
    play.driver.Run(0.1f);
    play.driver.Press(PlaceOf(other));
    play.driver.MoveTo(PlaceOf(seated), 0.3f);
    play.driver.Release();
    play.driver.Run(4);
    ASSERT_EQ(play.Pets().size(), 2);
    EXPECT_TRUE(Toy().IsOccupiedByChar(partner));
    EXPECT_EQ(Toy().GetOccupiedSlotCount(), 2);
    Tap(Toy());
    EXPECT_GT(Toy().EnergyHandler().AccumulatedEnergyRatio(), 0);
    play.driver.Run(3);
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_P(DuetTest, TheOtherOnePlaysOnWhenAPetIsCalledAway) {
    const auto& [area, type] = GetParam();
    SavedData::CharsSavedDataManagerBase& pets = play.SavedPets(area);
    pets.AddBlob(pets.AreaPombits()[0]);
    pets.AddAdult(pets.AreaPombits()[1]);
    Enter(area, {type});
    LookAt(Toy());
    DropOnToy(Pet(CharType::Blob), Toy());
    DropOnToy(Pet(CharType::Adult), Toy());
    play.driver.Run(1);
    ASSERT_EQ(Toy().GetOccupiedSlotCount(), 2);
    EXPECT_FALSE(IsFreeSeatCalling());
    Toys().EndToyInteraction(Pet(CharType::Blob), true);
    play.driver.Run(1);
    EXPECT_EQ(Pet(CharType::Blob).GetTransform().Position().y, 0) << "it comes down to the floor";
    for (int wait = 0; wait < 15 && !IsFreeSeatCalling(); ++wait) {
        play.driver.Run(0.2f);
    }
    EXPECT_TRUE(IsFreeSeatCalling());
    Tap(Toy());
    const float charge = Toy().EnergyHandler().AccumulatedEnergyRatio();
    EXPECT_GT(charge, 0);
    play.driver.Run(15);
    EXPECT_LT(Toy().EnergyHandler().AccumulatedEnergyRatio(), charge) << "only a toy that runs uses it up";
}

INSTANTIATE_TEST_SUITE_P(, DuetTest,
                         testing::Values(DuetCase{HubAreaType::Yard, ToyType::Spinner},
                                         DuetCase{HubAreaType::Beach, ToyType::Volleyball},
                                         DuetCase{HubAreaType::Japan, ToyType::Karaoke}),
                         [](const auto& info) { return engine::NameOf(info.param.toy); });
