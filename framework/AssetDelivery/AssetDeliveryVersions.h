/*
 * Lists the packages behind asset delivery with version and date; std::nullopt stands for an entry
 * without a date.
 */
#pragma once

#include "framework/Base/Console/PackageVersion.h"

namespace Varnholt {

inline std::vector<PackageVersion> AssetDeliveryVersions() {
    return {{"Varnholt AssetDelivery", "1.1.8", engine::DateTime::FromParts(2025, 5, 26)},
            {"Asset Delivery", "2.2.1", std::nullopt},
            {"Varnholt AssetValidation", "0.0.45", engine::DateTime::FromParts(2025, 4, 23)}};
}

}  // namespace Varnholt
