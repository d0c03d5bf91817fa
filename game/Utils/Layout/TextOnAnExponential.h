#pragma once

#include "game/Utils/Layout/TextOnACurve.h"

namespace Utils {

/// Writes along the curve that rises by the same factor with each unit to the right.
class TextOnAnExponential : public TextOnACurve {
public:
    FIELDS(TextOnAnExponential, TextOnACurve, expBase)

private:
    engine::Matrix Bend(const Place& place) const override;

    float expBase = 1.01f;
};

}  // namespace Utils
