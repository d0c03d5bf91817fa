#pragma once

#include "engine/base/OrderedMap.h"
#include "game/AbTesting/AbTestDataObject.h"
#include "game/Enums/EnumsFwd.h"

namespace HubArea {

/// What the toys of all areas cost, in materials.
class ToyDataVariantHolder : public AbTesting::AbTestDataObject {
public:
    /// None for a toy without a price; 0 is free of charge.
    const int* FindPrice(Enums::ToyType toy) const { return toyPrices.Find(toy); }

    FIELDS(ToyDataVariantHolder, AbTesting::AbTestDataObject, toyPrices)

private:
    engine::OrderedMap<Enums::ToyType, int> toyPrices;
};

}  // namespace HubArea
