#pragma once

#include <string>
#include <vector>

#include "engine/base/Fields.h"

namespace Varnholt {

struct ConversionLevel {
    std::string keyword;
    std::string link;

    FIELDS(ConversionLevel, engine::NoBase, keyword, link)
};

/// How far a player has come on the way from a house ad to the application that it shows. The house-ad
/// library tells it.
struct ConversionModel {
    std::string name;
    std::string keyword;
    std::string adType;
    std::vector<ConversionLevel> levels;

    FIELDS(ConversionModel, engine::NoBase, name, keyword, adType, levels)
};

}  // namespace Varnholt
