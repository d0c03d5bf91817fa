#pragma once

#include "engine/base/Enums.h"

namespace HubArea {

/// What the floor is like at a cell. Callers join several with | to say which they mean.
enum class CellType { Walkable = 1, Restricted = 2, NonWalkable = 4 };
ENUM_NAMES(CellType, Walkable, Restricted, NonWalkable)

constexpr CellType operator|(CellType one, CellType other) {
    return static_cast<CellType>(static_cast<int>(one) | static_cast<int>(other));
}

constexpr bool IsIn(CellType type, CellType types) {
    return (static_cast<int>(type) & static_cast<int>(types)) != 0;
}

}  // namespace HubArea
