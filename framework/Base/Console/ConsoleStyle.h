#pragma once

#include "engine/interface/ScrollView.h"

/// What the console's pages have in common.
namespace Varnholt {

inline constexpr engine::Color SUCCESS_COLOR{0, 1, 0, 1};
inline constexpr engine::Color WARNING_COLOR{1, 0.92156863f, 0.015686275f, 1};
inline constexpr engine::Color ERROR_COLOR{1, 0, 0, 1};

/// Whether a list is seen at its end, or so near that it follows what is added to it.
inline bool ShowsEnd(const engine::ScrollView& list) {
    return list.NormalizedPosition().y <= 40 / engine::RectOf(list.Owner()).Size().y;
}

}  // namespace Varnholt
