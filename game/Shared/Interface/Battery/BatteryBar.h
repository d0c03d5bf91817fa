#pragma once

#include "engine/interface/Image.h"

namespace Shared {

/// One unit of energy in the battery, with a light that sweeps over it when it comes or goes.
class BatteryBar : public engine::Component {
public:
    void Appear(float delay);
    /// Shrinks away and then takes no more room.
    void Disappear();

    FIELDS(BatteryBar, engine::Component, icon, highlight, highlightStart, highlightTarget, flashColor)

private:
    engine::Tween Scale(float to, engine::Ease ease);
    void PlayHighlightAnimation();

    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Image> highlight;
    engine::Vec2 highlightStart{0};  // the anchored way of its sweep
    engine::Vec2 highlightTarget{0};
    engine::Color flashColor;
};

}  // namespace Shared
