#pragma once

#include "game/Utils/Layout/TextOnACurve.h"

namespace Utils {

/// Writes along a circle about the text's pivot, clockwise. Further lines run on smaller circles.
class TextOnACircle : public TextOnACurve {
public:
    void SetArc(float degrees);

    FIELDS(TextOnACircle, TextOnACurve, radius, arcDegrees, angularOffset, maxDegreesPerLetter)

private:
    engine::Matrix Bend(const Place& place) const override;

    float radius = 10;
    float arcDegrees = 90;            // that the whole text covers
    float angularOffset = -90;        // where its middle stands: -90 is at the top, 0 at the right
    float maxDegreesPerLetter = 360;  // keeps the letters of short texts together
};

}  // namespace Utils
