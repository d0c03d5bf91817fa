#pragma once

#include "engine/objects/Transform.h"

namespace Map {

/// Lets its object sway in the wind, each in its own time.
class BalloonAnimator : public engine::Component {
public:
    FIELDS(BalloonAnimator, engine::Component, shakeStrength, durationRange)

protected:
    void OnStarted() override;

private:
    float shakeStrength = 0;
    engine::Vec2 durationRange{0};  // seconds of one sway
};

}  // namespace Map
