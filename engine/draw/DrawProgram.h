#pragma once

#include "engine/base/Maths.h"

namespace engine {

/// What the graphics chip does with each pixel of a batch: it takes a picture's colour, multiplies it by the
/// tint of the corners and covers it with their fill. Most batches have neither, so there is a plain one,
/// too, which takes the colour as it is and costs less.
class DrawProgram {
public:
    enum class Kind { Colored, Plain };
    /// What the chip knows of each corner, by these numbers.
    enum Attribute : unsigned { Position, Uv, Tint, Fill };

    /// Throws when the chip does not take it.
    void Build(Kind kind);

    /// Draws with it from now on, and tells it how the world is seen.
    void Use(const Matrix& viewProjection) const;

private:
    unsigned handle = 0;
    int view = 0;
};

}  // namespace engine
