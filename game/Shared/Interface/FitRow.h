#pragma once

#include "engine/interface/LayoutGroup.h"

namespace Shared {

/// Draws a row smaller when it has become too long for its place.
inline void FitRow(engine::LayoutGroup& row) {
    engine::RectTransform& rect = engine::RectOf(row.Owner());
    rect.SetScale(rect.LocalScale() * std::min(1.0f, rect.Size().x / row.PreferredSize().x));
}

}  // namespace Shared
