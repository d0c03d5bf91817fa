#pragma once

#include "engine/interface/RectTransform.h"

namespace Utils {

enum class Axis { Horizontal, Vertical };
ENUM_NAMES(Axis, Horizontal, Vertical)

/// Lets an element of the interface bob to and fro. Its owner moves it on.
class SmoothMovementComponent : public engine::Component {
public:
    void UpdateManually();

    FIELDS(SmoothMovementComponent, engine::Component, targetTransform, movementAxis, movementSpeed,
           movementAmplitude)

protected:
    void OnCreated() override { startPosition = targetTransform->AnchoredPosition(); }

private:
    engine::Ref<engine::RectTransform> targetTransform;
    Axis movementAxis{};
    float movementSpeed = 0;  // radians of the swing in a second
    float movementAmplitude = 0;
    engine::Vec2 startPosition{0};
};

}  // namespace Utils
