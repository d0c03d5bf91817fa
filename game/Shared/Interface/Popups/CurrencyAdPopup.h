#pragma once

#include "game/Shared/Interface/Popups/AdPopupBase.h"

namespace Shared {

/// An offer of coins, materials, energy or the like, whose icon rocks while the popup is open.
class CurrencyAdPopup : public AdPopupBase {
public:
    void Open() override;
    void Close() override;

    FIELDS(CurrencyAdPopup, AdPopupBase, currencyImage)

protected:
    engine::Image& CurrencyImage() const { return *currencyImage; }

private:
    engine::Ref<engine::Image> currencyImage;
};

}  // namespace Shared
