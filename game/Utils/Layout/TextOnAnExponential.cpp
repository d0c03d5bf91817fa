/*
 * Sets each letter on the height expBase to the power of x, less its line's drop, and tilts it
 * along the curve.
 */
#include "game/Utils/Layout/TextOnAnExponential.h"

namespace Utils {

engine::Matrix TextOnAnExponential::Bend(const Place& place) const {
    const float height = std::pow(expBase, place.x);
    const engine::Vec3 position(place.x, height - place.drop, 0);
    // The derivative of that power is the height times the logarithm of expBase, which must be
    // positive.
    const float slope = std::atan(height * std::log(expBase));
    return glm::rotate(glm::translate(engine::Matrix(1), position), slope, {0, 0, 1});
}

}  // namespace Utils
