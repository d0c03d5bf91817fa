#pragma once

#include "engine/base/Maths.h"

namespace engine {

/// What the graphics chip does with each pixel of a batch: it takes a picture's colour, multiplies it by the
/// tint of the corners and covers it with their fill. There is only one, so it is always in use.
class DrawProgram {
public:
    /// What the chip knows of each corner, by these numbers.
    enum Attribute : unsigned { Position, Uv, Tint, Fill };

    /// Throws when the chip does not take it.
    void Build();

    /// Tells it how the world is seen.
    void SetView(const Matrix& viewProjection) const;

private:
    unsigned handle = 0;
    int view = 0;
};

}  // namespace engine
