#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// The kinds of clothes. Saves hold these values and names.
enum class ClothType {
    Clipper = 1,
    HatBeanie = 2,
    HatBeret = 3,
    HatBucket = 4,
    HatCap = 5,
    HatFloppy = 6,
    HatPith = 7,
    HatTiara = 8,
    HatVisor = 9,
    HatWavy = 10,
    Shoes = 11,
    TankShirt = 12,
    Dress = 13,
    Glasses = 14,
    Jacket = 15,
    Shirt = 16,
    ShortsSlim = 17,
    ShortsWide = 18,
    Skirt = 19,
    Bag = 20,
    Scarf = 21
};
ENUM_NAMES(ClothType, Clipper, HatBeanie, HatBeret, HatBucket, HatCap, HatFloppy, HatPith, HatTiara, HatVisor,
           HatWavy, Shoes, TankShirt, Dress, Glasses, Jacket, Shirt, ShortsSlim, ShortsWide, Skirt, Bag,
           Scarf)

/// What babies can wear, too.
constexpr bool IsWornOnHead(ClothType type) {
    return type <= ClothType::HatWavy || type == ClothType::Glasses;
}

}  // namespace Enums
