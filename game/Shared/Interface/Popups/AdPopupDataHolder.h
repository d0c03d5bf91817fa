#pragma once

#include "engine/base/OrderedMap.h"
#include "game/AbTesting/AbTestDataObject.h"
#include "game/Shared/Interface/UIElement.h"

namespace Shared {

/// What a popup gives for watching an ad, and what it asks for instead where there are none.
struct AdPopupData {
    int rewardAmount = 0;
    bool isFallbackEnabled = false;  // whether it can be bought
    int price = 0;                   // in coins
    int priceBoost = 0;              // how much dearer it becomes each time

    FIELDS(AdPopupData, engine::NoBase, rewardAmount, isFallbackEnabled, price, priceBoost)
};

/// The offers of all popups that lead to an ad.
class AdPopupDataHolder : public AbTesting::AbTestDataObject {
public:
    engine::OrderedMap<UIElement, AdPopupData> popups;

    FIELDS(AdPopupDataHolder, AbTesting::AbTestDataObject, popups)
};

}  // namespace Shared
