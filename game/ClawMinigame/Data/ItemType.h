#pragma once

#include "engine/base/Enums.h"

namespace ClawMinigame {

/// What lies in the claw machine. Prizes are shown in this order.
enum class ItemType {
    BonusEnergy = 0,
    PowerUp = 1,
    Egg = 2,    // a capsule with a pet
    Cloth = 3,  // a capsule with clothes
    Food = 4,
    Diamond = 5,
    Material = 6,
    Balloon = 7,
    SmokeBomb = 9,
    IceBomb = 10,
    Coin = 11
};
ENUM_NAMES(ItemType, BonusEnergy, PowerUp, Egg, Cloth, Food, Diamond, Material, Balloon, SmokeBomb, IceBomb,
           Coin)

/// Only big things do more than being won: they give turns, or bring another claw.
enum class ItemSize { Big, Medium, Small };
ENUM_NAMES(ItemSize, Big, Medium, Small)

/// These keep the claw busy until they have taken effect; one grab brings one of them at most.
constexpr bool IsItemPowerUp(ItemType type) {
    return type == ItemType::BonusEnergy || type == ItemType::PowerUp;
}

}  // namespace ClawMinigame
