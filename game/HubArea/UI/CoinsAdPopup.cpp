/*
 * Gives the currency popup's fallback a title for coins and hides its currency image.
 */
#include "game/HubArea/UI/CoinsAdPopup.h"

namespace HubArea {

void CoinsAdPopup::EnableFallback(const Shared::AdPopupData& offer) {
    CurrencyAdPopup::EnableFallback(offer);
    SetTitleText("Get coins!");
    CurrencyImage().Owner().SetActive(false);
}

}  // namespace HubArea
