#pragma once

#include "game/HubArea/Toys/LightsBallSpineAnimator.h"

namespace HubArea::Toys {

/// The glittering ball that comes up over the karaoke when the singing is at its best. It begins switched
/// off.
class LightsBallAnimator : public engine::Component {
public:
    void Show();
    void Hide();

    FIELDS(LightsBallAnimator, engine::Component, spineAnimator, animatableTransform)

private:
    engine::Ref<LightsBallSpineAnimator> spineAnimator;
    engine::Ref<engine::Transform> animatableTransform;

    bool isShown = false;
};

}  // namespace HubArea::Toys
