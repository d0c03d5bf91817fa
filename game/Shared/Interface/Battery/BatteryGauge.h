#pragma once

#include "engine/interface/Image.h"

namespace Shared {

/// Shows how far the next unit of energy is charged. The fill lies in a frame that swells when it moves.
class BatteryGauge : public engine::Component {
public:
    /// From 0 to 1.
    void SetProgress(float newProgress);
    /// At once.
    void Empty();
    /// A unit is full: the gauge flashes, empties and goes on with the new progress.
    void Complete(float newProgress);

    FIELDS(BatteryGauge, engine::Component, fill)

private:
    void ShowMove(float from, float share);

    engine::Ref<engine::Image> fill;

    float progress = 0;
    engine::Tween flash;
};

}  // namespace Shared
