#include "tests/play/ToysPlay.h"

using namespace HubArea;

namespace {

struct ToyCase {
    HubAreaType area;
    ToyType toy;
};

constexpr ToyCase TOYS[] = {
    {HubAreaType::Home, ToyType::Cactus},     {HubAreaType::Home, ToyType::Speaker},
    {HubAreaType::Home, ToyType::Trampoline}, {HubAreaType::Home, ToyType::Treadmill},
    {HubAreaType::Yard, ToyType::Spinner},    {HubAreaType::Yard, ToyType::Swing},
    {HubAreaType::Yard, ToyType::Bath},       {HubAreaType::Yard, ToyType::Basketball},
    {HubAreaType::Beach, ToyType::Hammock},   {HubAreaType::Beach, ToyType::FlowerPool},
    {HubAreaType::Beach, ToyType::Slide},     {HubAreaType::Beach, ToyType::Volleyball},
    {HubAreaType::Japan, ToyType::Karaoke},   {HubAreaType::Japan, ToyType::DancePad},
    {HubAreaType::Japan, ToyType::SkyGlider}, {HubAreaType::Japan, ToyType::TaikoDrums},
};

struct EveryToyTest : tests::ToysPlay, testing::WithParamInterface<ToyCase> {
    /// A charge is lost when the toy has gone through a few of its states without a tap.
    void WatchSomeStates() {
        Tap(Toy());
        Tap(Toy());
        EXPECT_GT(Toy().EnergyHandler().AccumulatedEnergyRatio(), 0);
        const auto isChargeLost = [] { return Toy().EnergyHandler().AccumulatedEnergyRatio() == 0; };
        play.driver.WaitFor("some states", isChargeLost, 20);
    }
};

}  // namespace

TEST_P(EveryToyTest, TakesBabiesAndGrownPetsAndLetsThemGo) {
    const auto& [area, type] = GetParam();
    play.SavedPets(area).AddBlob(play.SavedPets(area).AreaPombits().front());
    play.SavedPets(area).AddAdult(play.SavedPets(area).AreaPombits().front());
    Enter(area, {type});
    ASSERT_EQ(Toy().Type(), type);
    LookAt(Toy());

    for (const CharType form : {CharType::Blob, CharType::Adult}) {
        CharControllerBase& pet = Pet(form);
        for (const float seconds : {0.1f, 0.9f, 2.3f}) {
            DropOnToy(pet, Toy());
            ASSERT_TRUE(Toy().IsOccupiedByChar(pet)) << "after a stay of less than " << seconds;
            if (seconds > 2) {
                WatchSomeStates();
            }
            play.driver.Run(seconds);
            PullOut(pet);
            ASSERT_TRUE(Toy().IsAllEntriesEmpty()) << "after " << seconds;
            EXPECT_FALSE(pet.IsPlacedInOccupiableObject());
        }
    }

    if (Toy().EntriesCount() > 1) {
        DropOnToy(Pet(CharType::Blob), Toy());
        DropOnToy(Pet(CharType::Adult), Toy());
        EXPECT_EQ(Toy().GetOccupiedEntryCount(), 2);
        PullOut(Pet(CharType::Blob));
        EXPECT_TRUE(Toy().IsOccupiedByChar(Pet(CharType::Adult)));
        WatchSomeStates();
    }
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

INSTANTIATE_TEST_SUITE_P(, EveryToyTest, testing::ValuesIn(TOYS),
                         [](const auto& info) { return engine::NameOf(info.param.toy); });
