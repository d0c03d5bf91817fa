#pragma once

#include "game/HubArea/Decorations/PlayfulDecoration.h"

namespace HubArea::Decorations {

/// Floats up and down. When it has burst it grows again.
class CloudAnimator : public DecorationAnimatorBase {
public:
    void PlayIdleAnimation() override;
    void PlayClickAnimation() override;

    FIELDS(CloudAnimator, DecorationAnimatorBase, cloudTransform)

private:
    engine::Ref<engine::Transform> cloudTransform;
    engine::Tween moveTween;
};

/// Bursts when it is tapped, also right before the viewer.
class Cloud : public PlayfulDecoration {
public:
    FIELDS(Cloud, PlayfulDecoration)

private:
    void PlayTapEffect() override;
};

}  // namespace HubArea::Decorations
