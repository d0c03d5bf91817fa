#pragma once

#include "framework/Base/AdServices.h"
#include "game/HubArea/House/CapsuleSpot.h"

namespace HubArea::House {

/// What it costs to skip time, written below every capsule that hatches. An ad network notes each question
/// for an ad, so the price is asked once for all, and only when it may have changed. The house drives it.
class SkipPriceSigns {
public:
    /// Coins, 0 for an ad, nothing while it can't be had.
    using PriceFinder = engine::Callback<std::optional<int>()>;

    /// Without a finder there are no signs.
    void Init(PriceFinder newFindPrice) { findPrice = std::move(newFindPrice); }
    void Update(const std::vector<engine::Ref<CapsuleSpot>>& spots);

private:
    /// What a price depends on.
    struct Circumstances {
        int hatchingCapsules = 0;
        int coins = 0;
        Varnholt::AdServices::State ads{};

        bool operator==(const Circumstances&) const = default;
    };

    PriceFinder findPrice;
    Circumstances asked;  // when the price was last asked
    float timeSinceAsked = 0;
};

}  // namespace HubArea::House
