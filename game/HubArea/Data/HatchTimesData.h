#pragma once

#include "game/AbTesting/AbTestDataObject.h"

namespace HubArea {

/// How capsules hatch, besides the times that each kind of pet has of its own.
class HatchTimesData : public AbTesting::AbTestDataObject {
public:
    bool canShowSkipTimerAd = false;       // whether the player may shorten the time
    int timeIncreaseWithEachPurchase = 0;  // seconds more for each one of a kind that was bought in this run

    FIELDS(HatchTimesData, AbTesting::AbTestDataObject, canShowSkipTimerAd, timeIncreaseWithEachPurchase)
};

}  // namespace HubArea
