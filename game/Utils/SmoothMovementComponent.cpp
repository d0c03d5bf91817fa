/*
 * Places the element at its start position plus a sine of the clock, on one axis only. Nothing is
 * added up between calls, so uneven or skipped updates cause no drift.
 */
#include "game/Utils/SmoothMovementComponent.h"

#include "engine/base/Time.h"

namespace Utils {

void SmoothMovementComponent::UpdateManually() {
    const float offset =
        movementAmplitude * std::sin(static_cast<float>(engine::Time::Now()) * movementSpeed);
    if (movementAxis == Axis::Horizontal) {
        targetTransform->SetAnchoredX(startPosition.x + offset);
    } else {
        targetTransform->SetAnchoredY(startPosition.y + offset);
    }
}

}  // namespace Utils
