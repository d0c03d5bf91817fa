#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"

namespace Varnholt {

/// A line in the list of versions that testers see.
struct PackageVersion {
    std::string name;
    std::string version;
    std::optional<engine::DateTime> date;
};

inline std::vector<PackageVersion> AssetDeliveryVersions() {
    return {{"Varnholt AssetDelivery", "1.1.8", engine::DateTime::FromParts(2025, 5, 26)},
            {"Asset Delivery", "2.2.1", std::nullopt},
            {"Varnholt AssetValidation", "0.0.45", engine::DateTime::FromParts(2025, 4, 23)}};
}

}  // namespace Varnholt
