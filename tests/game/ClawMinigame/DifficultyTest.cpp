/*
 * Checks two halves of the claw machine's difficulty: whether a further item may be picked up
 * beside those already held, and which level the saved energy leads to. For the first, a table of
 * cases goes through IsTaken, which builds items of the wanted kinds and asks a new filter each
 * time. For the second, energy is written into the shared saved data and the level is read back
 * from a static manager. That manager's switch outlives a test, so the fixture's destructor turns
 * it off again.
 */
#include <gmock/gmock.h>

#include "game/ClawMinigame/Difficulty/DetectedItemsFilter.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "tests/game/SavedGame.h"

using ClawMinigame::DetectedItemsFilter;
using ClawMinigame::DifficultyTypes;
using ClawMinigame::ItemBase;
using ClawMinigame::ItemSize;
using ClawMinigame::ItemType;
using Enums::ClawType;

namespace {

struct Difficulty : tests::SavedGame {
    ~Difficulty() override { ClawMinigame::DynamicDifficultyManager::SetEnabled(false); }

    using Kind = std::pair<ItemType, ItemSize>;

    static bool IsTaken(ClawType claw, DifficultyTypes difficulty, Kind kind, const std::vector<Kind>& held) {
        struct Item : ItemBase {
            explicit Item(Kind kind) {
                // The fields are found by their type and not by name, so each visited field of
                // type ItemType or ItemSize gets the value.
                engine::FieldAccess::VisitAll(*this, [&](std::string_view, auto& field) {
                    if constexpr (std::is_same_v<std::remove_reference_t<decltype(field)>, ItemType>) {
                        field = kind.first;
                    } else if constexpr (std::is_same_v<std::remove_reference_t<decltype(field)>, ItemSize>) {
                        field = kind.second;
                    }
                });
            }
        };
        std::vector<std::unique_ptr<Item>> items;
        // These refer to the objects in items, which stay at one address while that vector grows
        // because it holds only pointers.
        std::vector<engine::Ref<ItemBase>> references;
        for (const Kind& each : held) {
            references.emplace_back(*items.emplace_back(std::make_unique<Item>(each)));
        }
        return DetectedItemsFilter(claw, difficulty, 6, 3, 1)
            .IsItemEligibleForCollection(kind.first, kind.second, references);
    }
};

}  // namespace

TEST_F(Difficulty, BigAndSmallItemsCrowdEachOtherOut) {
    using enum DifficultyTypes;
    const Kind coin{ItemType::Coin, ItemSize::Small};
    const Kind food{ItemType::Food, ItemSize::Medium};
    const Kind egg{ItemType::Egg, ItemSize::Big};
    const Kind energy{ItemType::BonusEnergy, ItemSize::Medium};
    // Neighbouring rows often differ in one thing to pin a limit: on Normal a coin still goes with
    // a food and three coins, but not with four. The last two rows differ only in the claw.
    const struct {
        ClawType claw;
        DifficultyTypes difficulty;
        Kind candidate;
        std::vector<Kind> held;
        bool isTaken;
    } cases[] = {
        {ClawType::BigClaws, Normal, egg, {food}, false},
        {ClawType::BigClaws, Normal, coin, {food, coin, coin, coin}, true},
        {ClawType::BigClaws, Normal, coin, {food, coin, coin, coin, coin}, false},
        {ClawType::BigClaws, Easy, egg, {food, coin, coin}, true},
        {ClawType::BigClaws, Easy, egg, {egg}, false},
        {ClawType::BigClaws, Easy, coin, {coin, coin, coin, coin, coin, coin}, false},
        {ClawType::BigClaws, Easy, energy, {energy}, false},
        {ClawType::BasicClaw, Hard, coin, {egg}, false},
        {ClawType::BigClaws, Hard, coin, {egg}, true},
    };
    for (size_t i = 0; i < std::size(cases); ++i) {
        const auto& [claw, difficulty, candidate, held, isTaken] = cases[i];
        EXPECT_EQ(IsTaken(claw, difficulty, candidate, held), isTaken) << i;
    }
}

TEST_F(Difficulty, GrowsWithTheEnergyThatWasSavedUp) {
    using enum DifficultyTypes;
    EXPECT_FALSE(ClawMinigame::DynamicDifficultyManager::TryGetDifficulty());
    ClawMinigame::DynamicDifficultyManager::SetEnabled(true);
    // 2.9 and 3 stand on either side of the step to Normal, and 10 shows that nothing comes after
    // Hard.
    const std::pair<float, DifficultyTypes> cases[] = {
        {0, Easy}, {2.9f, Easy}, {3, Normal}, {4, Hard}, {10, Hard}};
    for (const auto& [energy, difficulty] : cases) {
        SavedData::SavedDataManager::Instance().HubData().energy.SetEnergy(energy);
        EXPECT_EQ(ClawMinigame::DynamicDifficultyManager::TryGetDifficulty(), difficulty) << energy;
    }
}
