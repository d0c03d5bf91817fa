#pragma once

#include "engine/base/OrderedMap.h"
#include "game/AbTesting/AbTestDataObject.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubAreaType.h"

namespace HubArea {

using namespace Enums;

struct EnergyAccumulationByToyData {
    float chargeRate = 0;     // what the toy gives by itself, each half second
    float useChargeRate = 0;  // the same while its meter is full
    float meterFillRate = 0;  // how much of the meter a tap fills

    FIELDS(EnergyAccumulationByToyData, engine::NoBase, chargeRate, useChargeRate, meterFillRate)
};

struct EnergyAccumulationByArea {
    float chargeRate = 0;                        // the share of all but the best pet or toy
    float singleAdultBonusEnergyMultiplier = 1;  // for the first pets of an area ...
    float endGameEnergyMultiplier = 1;           // ... and once it is complete

    FIELDS(EnergyAccumulationByArea, engine::NoBase, chargeRate, singleAdultBonusEnergyMultiplier,
           endGameEnergyMultiplier)
};

/// Where the battery's energy comes from, in units that each pay for a turn of the claw. What is not listed
/// gives nothing.
class EnergyAccumulationDataHolder : public AbTesting::AbTestDataObject {
public:
    int initialEnergyAccumulation = 0;       // what a tutorial gives to an empty battery
    float maxEnergyAccumulationInHub = 0;    // a full battery
    float blobEnergyModifier = 1;            // a young pet's share of its kind's rate
    int bonusEnergyGainBlobsCountLimit = 0;  // up to how many pets the beginner's bonus reaches
    engine::OrderedMap<PombitType, float> chargeRatesByPombits;
    engine::OrderedMap<ToyType, EnergyAccumulationByToyData> toysAccumulationData;
    engine::OrderedMap<FoodType, float> chargeRatesByFood;
    engine::OrderedMap<HubAreaType, EnergyAccumulationByArea> areaAccumulationData;

    FIELDS(EnergyAccumulationDataHolder, AbTesting::AbTestDataObject, initialEnergyAccumulation,
           maxEnergyAccumulationInHub, blobEnergyModifier, bonusEnergyGainBlobsCountLimit,
           chargeRatesByPombits, toysAccumulationData, chargeRatesByFood, areaAccumulationData)
};

}  // namespace HubArea
