/*
 * Checks which limit on pets of the same kind is picked from a table by the device's memory and
 * the number of pets.
 */
#include "game/HubArea/Chars/CharacterThresholdController.h"

#include <gtest/gtest.h>

TEST(CharacterThreshold, LimitsPetsByMemoryAndNumber) {
    struct Case {
        int megabytes;
        int pets;
        int most;
        int mostAlike;
    };
    // The cases sit at the edges: 29 and 30 pets fall on two sides of a step, 1537 and 1536 MB on
    // two sides of a memory class. A number below the first step, even -1, gets the first limit,
    // and 90 gets the last one.
    for (const Case& each : {Case{4096, -1, 0, 30},
                             {4096, 29, 0, 30},
                             {4096, 30, 30, 4},
                             {4096, 90, 40, 5},
                             {3072, 35, 30, 4},
                             {1537, 25, 20, 3},
                             {1536, 25, 10, 2}}) {
        const HubArea::CharacterThresholdController device(each.megabytes);
        const HubArea::CharacterThresholdInfo& limit = device.GetSameCharacterLimit(each.pets);
        EXPECT_EQ(limit.thresholdCharacterAmount, each.most) << each.megabytes << " MB, " << each.pets;
        EXPECT_EQ(limit.sameCharacterAmount, each.mostAlike) << each.megabytes << " MB, " << each.pets;
    }
}
