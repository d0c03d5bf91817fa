#pragma once

#include "engine/objects/Component.h"

namespace engine {

/// What lies below its object is only seen, and only touched, inside the object's own rectangle.
class RectMask : public Component {
public:
    static constexpr bool NEEDS_RECT = true;

    FIELDS(RectMask, Component)
};

}  // namespace engine
