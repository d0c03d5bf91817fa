#pragma once

#include "engine/content/DataAsset.h"

namespace AbTesting {

/// Data that exists in several versions, so that players with different balance can be compared.
class AbTestDataObject : public engine::DataAsset {
public:
    int VariantId() const { return variantId; }

    FIELDS(AbTestDataObject, engine::DataAsset, variantId)

private:
    int variantId = -1;  // -1 is the default version
};

}  // namespace AbTesting
