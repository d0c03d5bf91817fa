#pragma once

#include "engine/base/OrderedMap.h"
#include "game/AbTesting/AbTestDataObject.h"
#include "game/Enums/ToyType.h"

namespace HubArea {

/// What the toys of all areas cost, in materials.
class ToyDataVariantHolder : public AbTesting::AbTestDataObject {
public:
    /// Throws for a toy without a price.
    int GetPrice(Enums::ToyType toy) const { return toyPrices.At(toy); }

    FIELDS(ToyDataVariantHolder, AbTesting::AbTestDataObject, toyPrices)

private:
    engine::OrderedMap<Enums::ToyType, int> toyPrices;
};

}  // namespace HubArea
