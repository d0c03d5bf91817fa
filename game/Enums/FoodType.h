/*
 * Lists foods under fixed numbers, since saves hold them.
 */
#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// What pets eat. Saves hold these values.
enum class FoodType {
    Strawberry = 0,
    Melon = 1,
    // 2 is left out, so from here a value is one more than its place in the list: Apple is 3 at
    // index 2.
    Apple = 3,
    Blueberry = 4,
    Candy = 5,
    Donut = 6,
    Peach = 7,
    Dragonfruit = 8,
    Mangosteen = 9,
    Chocolate = 10,
    YellowSourGummy = 11,
    GreenSourGummy = 12,
    MatchaDango = 13,
    Pomegranate = 14,
    Wagashi = 15,
    ChocolateDango = 16
};
ENUM_NAMES(FoodType, Strawberry, Melon, Apple, Blueberry, Candy, Donut, Peach, Dragonfruit, Mangosteen,
           Chocolate, YellowSourGummy, GreenSourGummy, MatchaDango, Pomegranate, Wagashi, ChocolateDango)

}  // namespace Enums
