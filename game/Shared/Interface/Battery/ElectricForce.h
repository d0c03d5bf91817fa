#pragma once

#include <vector>

#include "engine/interface/Image.h"
#include "engine/skeleton/SkeletonGraphic.h"

namespace Shared {

/// The power that flashes around the battery whenever it gains or loses energy. Its object is switched off in
/// between.
class ElectricForce : public engine::Component {
public:
    void Play();

    FIELDS(ElectricForce, engine::Component, battery, punch, glow, outline, sparks)

private:
    void ShowFlash(float share);

    engine::Ref<engine::RectTransform> battery;
    engine::Vec2 punch{0};  // how far the battery is knocked out of shape
    engine::Ref<engine::Image> glow;
    engine::Ref<engine::Image> outline;
    std::vector<engine::Ref<engine::SkeletonGraphic>> sparks;  // play "Fade"
};

}  // namespace Shared
