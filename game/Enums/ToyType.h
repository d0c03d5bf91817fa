/*
 * Lists toys and wardrobes in one numbering and tells the two apart.
 */
#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// The toys and wardrobes of the hub. Saves hold these values.
enum class ToyType {
    Hammock = 0,
    FlowerPool = 1,
    Volleyball = 2,
    Slide = 3,
    Cactus = 4,
    Speaker = 5,
    Trampoline = 6,
    Treadmill = 7,
    Swing = 8,
    Bath = 9,
    // 10 is left out, so Spinner is 11 at index 10 of the list.
    Spinner = 11,
    Basketball = 12,
    Karaoke = 13,
    DancePad = 14,
    SkyGlider = 15,
    TaikoDrums = 16,
    HomeWardrobe = 17,
    YardWardrobe = 18,
    JapanWardrobe = 19,
    BeachWardrobe = 20
};
ENUM_NAMES(ToyType, Hammock, FlowerPool, Volleyball, Slide, Cactus, Speaker, Trampoline, Treadmill, Swing,
           Bath, Spinner, Basketball, Karaoke, DancePad, SkyGlider, TaikoDrums, HomeWardrobe, YardWardrobe,
           JapanWardrobe, BeachWardrobe)

constexpr bool IsWardrobe(ToyType type) {
    using enum ToyType;
    // Named one by one, not taken as a range, so a new wardrobe counts as a toy until it is added
    // here.
    return type == HomeWardrobe || type == YardWardrobe || type == JapanWardrobe || type == BeachWardrobe;
}

}  // namespace Enums
