#pragma once

#include <string>

namespace Varnholt {

/// What a network tells about one ad that was seen.
struct ImpressionData {
    std::string impressionId;
    std::string adPlacement;
    std::string adPlatform;  // the mediation that served it
    std::string adSource;    // the network that it came from
    std::string adUnitId;
    std::string adUnitName;
    std::string adFormat;
    std::string currency;
    double value = 0;  // what it earned, in that currency
};

}  // namespace Varnholt
