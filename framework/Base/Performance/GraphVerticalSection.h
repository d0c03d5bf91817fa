#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Maths.h"

namespace Varnholt {

/// One band of a graph: how tall it is, and the value at its upper edge.
struct GraphVerticalSection {
    engine::Color color;
    engine::Color indicatorColor;  // of the marker while the value is in this band
    int size = 0;                  // in interface units
    int value = 0;

    FIELDS(GraphVerticalSection, engine::NoBase, color, indicatorColor, size, value)
};

}  // namespace Varnholt
