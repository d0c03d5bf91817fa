#pragma once

#include "game/Shared/Interface/Popups/CurrencyAdPopup.h"

namespace HubArea {

/// Offers coins for an ad. Coins can't be bought with coins, so without an ad it stays closed.
class CoinsAdPopup : public Shared::CurrencyAdPopup {
public:
    bool IsAvailableToOpen() const override { return IsAdAvailable(); }
    void EnableFallback(const Shared::AdPopupData& offer) override;

    FIELDS(CoinsAdPopup, Shared::CurrencyAdPopup)
};

}  // namespace HubArea
