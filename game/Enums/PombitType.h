#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// The kinds of pets. Saves hold these values and names; skins are found by them. They never change.
enum class PombitType {
    Momo = 0,
    Pearloo = 1,
    Fuffu = 2,
    Puffu = 3,
    Tuffu = 4,
    Bibi = 6,
    Lulu = 7,
    Nunu = 8,
    Koko = 9,
    Mossi = 10,
    Twiggi = 11,
    Berri = 12,
    Clovi = 13,
    Tulli = 14,
    Muffu = 15,
    Shelloo = 16,
    Wavoo = 17,
    Coraloo = 18,
    Sandoo = 19,
    Mochimo = 20,
    Yukimo = 21,
    Sakumo = 22,
    Hoshimo = 23,
    Kazemo = 24
};
ENUM_NAMES(PombitType, Momo, Pearloo, Fuffu, Puffu, Tuffu, Bibi, Lulu, Nunu, Koko, Mossi, Twiggi, Berri,
           Clovi, Tulli, Muffu, Shelloo, Wavoo, Coraloo, Sandoo, Mochimo, Yukimo, Sakumo, Hoshimo, Kazemo)

}  // namespace Enums
