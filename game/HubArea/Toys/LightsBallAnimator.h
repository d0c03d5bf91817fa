#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class LightsBallAnimation { Appear = 0, Hide = 1, Idle = 2, Spin = 3 };
ENUM_NAMES(LightsBallAnimation, Appear, Hide, Idle, Spin)

SPINE_ANIMATOR(LightsBallSpineAnimator, LightsBallAnimationsDataHolder, LightsBallAnimation)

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
