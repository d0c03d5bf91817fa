#pragma once

#include <vector>

#include "engine/base/Ease.h"
#include "engine/interface/Graphic.h"

namespace Animation {

enum class ActionType { Move, Scale, Color, Fade, Rotate };
ENUM_NAMES(ActionType, Move, Scale, Color, Fade, Rotate)

/// One way of swinging: from what the object was like when it was made to the end value and back.
struct BasicAnimationEntry {
    ActionType action{};
    engine::Ease ease{};
    float duration = 1;        // seconds for one way
    engine::Vec3 endValue{0};  // red, green and blue of a colour; of a fade the first one is the alpha

    engine::Vec3 startValue{0};
    float time = 0;  // into the present way
    bool isForward = true;

    /// Moves on and gives the value of this moment.
    engine::Vec3 Advance(float seconds);

    FIELDS(BasicAnimationEntry, engine::NoBase, action, ease, duration, endValue)
};

/// Lets its object, or a graphic, swing without end while its owner calls UpdateManual once a frame.
class ManualBasicObjectAnimator : public engine::Component {
public:
    void UpdateManual();

    FIELDS(ManualBasicObjectAnimator, engine::Component, animations, graphic, delay, randomDelay)

private:
    void OnCreated() override;
    void OnEnabled() override;

    engine::Vec3 Read(ActionType action) const;
    void Write(ActionType action, engine::Vec3 value);

    std::vector<BasicAnimationEntry> animations;
    engine::Ref<engine::Graphic> graphic;  // for colours and fades
    float delay = 0;                       // seconds before it begins, each time it is switched on
    bool randomDelay = false;              // any time up to the delay instead
    float currentDelay = 0;
};

}  // namespace Animation
