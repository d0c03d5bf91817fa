/*
 * Works out what a battery gains while the player is away. The table cases put toys, charge and
 * the time of the last visit into the saved game and ask the handler once; the other test asks
 * repeatedly to see how that time moves. The fixture holds the clock at one moment, so an absence
 * is made by setting the saved timestamp back.
 */
#include "game/HubArea/Energy/OfflineEnergyHandler.h"

#include "game/Enums/ToyType.h"
#include "game/HubArea/Data/EnergyAccumulationDataHolder.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "tests/game/SavedGame.h"

using namespace Enums;
using HubArea::OfflineEnergyHandler;

namespace {

struct Absence {
    const char* what;
    double seconds;
    int pets;
    std::vector<ToyType> toys;
    // What the battery holds beforehand; expected is only what comes on top of it, not the sum.
    float charged;
    float expected;

    // GoogleTest finds this by argument-dependent lookup and names the failing case with it.
    friend void PrintTo(const Absence& absence, std::ostream* out) { *out << absence.what; }
};

using enum ToyType;
// In the first row 100 s are 10 steps, each worth 3 for the Cactus and half of 1 for the Speaker:
// 10 * 3.5 = 35. In the fourth, 100 steps would give 300, but a battery with 60 of 100 takes only
// 40.
const Absence ABSENCES[] = {
    {"the best toy counts in full, the second one half", 100, 2, {Speaker, Cactus}, 0, 35},
    {"a toy without a pet gives nothing more", 100, 1, {Cactus, Speaker}, 0, 30},
    {"only whole steps of ten seconds count", 9.9, 2, {Cactus}, 0, 0},
    {"no more than the battery has room for", 1000, 2, {Cactus}, 60, 40},
    {"a battery that holds too much stays as it is", 1000, 2, {Cactus}, 120, 0},
    {"an unknown toy gives nothing", 100, 2, {Swing}, 0, 0},
    {"nothing comes from nothing", 100, 2, {}, 0, 0},
};

struct OfflineEnergy : tests::SavedGame {
    SavedData::HubDataManagerBase& saved = SavedData::SavedDataManager::Instance().HubData(HubAreaType::Yard);
    const engine::DateTime now = engine::DateTime::FromParts(2026, 5, 1, 12);
    OfflineEnergyHandler handler{HubAreaType::Yard, Data()};

    OfflineEnergy() { engine::Time::SetUtcNow(now); }

    static std::shared_ptr<HubArea::EnergyAccumulationDataHolder> Data() {
        auto data = std::make_shared<HubArea::EnergyAccumulationDataHolder>();
        data->maxEnergyAccumulationInHub = 100;
        // The rates apply to a step of ten seconds. Swing is left out on purpose of the table's
        // case with an unknown toy, which relies on finding no rate here.
        data->toysAccumulationData = {{Cactus, {.chargeRate = 3}}, {Speaker, {.chargeRate = 1}}};
        data->areaAccumulationData = {{HubAreaType::Yard, {.chargeRate = 0.5f}}};
        return data;
    }
};

struct AbsenceTest : OfflineEnergy, testing::WithParamInterface<Absence> {};

}  // namespace

TEST_P(AbsenceTest, IsWorth) {
    const Absence& absence = GetParam();
    for (const ToyType toy : absence.toys) {
        saved.toys.UnlockToy(toy);
    }
    saved.energy.SetEnergy(absence.charged);
    saved.energy.SetOfflineEnergyTimestamp(now.AddSeconds(-absence.seconds));
    EXPECT_FLOAT_EQ(handler.TakeOfflineEnergy(absence.pets), absence.expected);
}
INSTANTIATE_TEST_SUITE_P(, AbsenceTest, testing::ValuesIn(ABSENCES));

TEST_F(OfflineEnergy, IsPaidOnceFromTheFirstVisitOn) {
    saved.toys.UnlockToy(Cactus);
    EXPECT_EQ(handler.TakeOfflineEnergy(1), 0);  // the first visit
    EXPECT_EQ(saved.energy.OfflineEnergyTimestamp(), now);
    // 100 s at the Cactus rate give 10 * 3 = 30. Taking them moves the timestamp to now, so the
    // next call finds nothing left.
    saved.energy.SetOfflineEnergyTimestamp(now.AddSeconds(-100));
    EXPECT_EQ(handler.TakeOfflineEnergy(1), 30);
    EXPECT_EQ(handler.TakeOfflineEnergy(1), 0);

    saved.energy.SetOfflineEnergyTimestamp(now.AddSeconds(100));  // the clock was set back
    EXPECT_EQ(handler.TakeOfflineEnergy(1), 0);
    // A timestamp in the future is pulled back to now; otherwise nothing would be gained until the
    // clock had caught up with it.
    EXPECT_EQ(saved.energy.OfflineEnergyTimestamp(), now);
}
