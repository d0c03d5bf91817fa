#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Maths.h"

namespace Utils {

/// A place on a plane, as files hold it.
struct SerializableVector2 {
    float x = 0;
    float y = 0;

    engine::Vec2 GetVector() const { return {x, y}; }

    FIELDS(SerializableVector2, engine::NoBase, x, y)
};

struct SerializableColorGradient {
    engine::Color start;
    engine::Color end;

    FIELDS(SerializableColorGradient, engine::NoBase, start, end)
};

}  // namespace Utils
