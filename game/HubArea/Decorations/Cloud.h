#pragma once

#include "engine/draw/SpriteRenderer.h"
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

/// Bursts when it is tapped, also right before the viewer, and grows again in another shape.
class Cloud : public PlayfulDecoration {
public:
    FIELDS(Cloud, PlayfulDecoration, picture, shapes)

private:
    void PlayTapEffect() override;

    engine::Ref<engine::SpriteRenderer> picture;
    std::vector<engine::AssetRef<engine::Texture>> shapes;  // they take turns with its own
    size_t nextShape = 0;
};

}  // namespace HubArea::Decorations
