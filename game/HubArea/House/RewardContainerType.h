#pragma once

#include "engine/base/Enums.h"

namespace HubArea::ClawRewards {

/// What brings new things into the hub. How long a pet's capsule hatches hangs on it.
enum class RewardContainerType { ClawGift = 0, ShopBag = 2, GrandPrizeGift = 3 };
ENUM_NAMES(RewardContainerType, ClawGift, ShopBag, GrandPrizeGift)

}  // namespace HubArea::ClawRewards
