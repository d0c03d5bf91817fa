#pragma once

#include "game/HubArea/House/CapsuleSpot.h"

namespace HubArea::House {

/// What it costs to skip time, written below every capsule that hatches. The house drives it.
class SkipPriceSigns {
public:
    /// Coins, 0 for an ad, nothing while it can't be had.
    using PriceFinder = engine::Callback<std::optional<int>()>;

    /// Without a finder there are no signs.
    void Init(PriceFinder newFindPrice) { findPrice = std::move(newFindPrice); }
    void Update(const std::vector<engine::Ref<CapsuleSpot>>& spots);

private:
    PriceFinder findPrice;
};

}  // namespace HubArea::House
