/*
 * Checks the factor by which toys' energy is multiplied, for several numbers of pets and for a
 * complete area.
 */
#include "game/HubArea/Toys/ToysEnergy.h"

#include <gtest/gtest.h>

TEST(ToysEnergy, TheBonusShrinksWithEveryPetUntilTheAreaIsComplete) {
    constexpr int LIMIT = 12;
    constexpr float BONUS = 3;
    // From two pets up to the limit the factor falls by 0.18 for each: 3 - 5 * 0.18 = 2.1 at 7 and
    // 3 - 10 * 0.18 = 1.2 at 12. Beyond the limit it is 1, unless the area is complete.
    const struct {
        int pets;
        bool isAreaComplete;
        float multiplier;
    } cases[] = {{0, false, 3},     {2, false, 3},  {7, false, 2.1f},
                 {12, false, 1.2f}, {13, false, 1}, {13, true, 3}};
    for (const auto& each : cases) {
        EXPECT_NEAR(HubArea::Toys::GetEnergyMultiplier(each.pets, LIMIT, BONUS, each.isAreaComplete),
                    each.multiplier, 0.001f)
            << each.pets;
    }
    EXPECT_EQ(HubArea::Toys::GetEnergyMultiplier(2, 2, BONUS, false), BONUS) << "a limit that leaves no room";
}
