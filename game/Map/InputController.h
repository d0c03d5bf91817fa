#pragma once

#include <optional>

#include "engine/base/Maths.h"

namespace Map {

/// Follows the first finger over the map. Others move nothing: when the first is lifted before them, nothing
/// happens until all are gone.
class InputController {
public:
    void UpdateManually();
    void CancelTouch();

    /// Where the finger is; nothing without one.
    std::optional<engine::Vec2> Finger() const { return finger; }
    /// Whether it came down in this frame.
    bool HasBegun() const { return hasBegun; }

private:
    std::optional<engine::Vec2> finger;
    bool hasBegun = false;
    bool hasLeft = false;  // before the others
};

}  // namespace Map
