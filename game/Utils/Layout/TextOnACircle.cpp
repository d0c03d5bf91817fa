/*
 * Turns each letter's share of the text's width into an angle on the circle and stands the letter
 * upright on it.
 */
#include "game/Utils/Layout/TextOnACircle.h"

namespace Utils {

void TextOnACircle::SetArc(float degrees) {
    arcDegrees = degrees;
    BendAgain();
}

engine::Matrix TextOnACircle::Bend(const Place& place) const {
    const float arc = std::min(arcDegrees, static_cast<float>(place.lettersOfALine) * maxDegreesPerLetter);
    // A share of 0.5 falls on angularOffset. With the defaults a long text runs from -135 to -45
    // degrees, from upper left to upper right, because y is negated below.
    const float angle = glm::radians(angularOffset + (place.share - 0.5f) * arc);
    const float distance = radius - place.drop;
    const engine::Vec3 position(std::cos(angle) * distance, -std::sin(angle) * distance, 0);
    return glm::rotate(glm::translate(engine::Matrix(1), position), -angle - glm::half_pi<float>(),
                       {0, 0, 1});
}

}  // namespace Utils
