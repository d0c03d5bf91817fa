#pragma once

#include "engine/draw/SpriteRenderer.h"

namespace HubArea {

/// A lamp that blinks softly.
class LightAnimator : public engine::Component {
public:
    /// Dark at first, and after the delay bright and dark in turn, in so many seconds each way.
    void Init(float fadeDuration, float delay);
    void TurnOff();

    FIELDS(LightAnimator, engine::Component, spriteRenderer)

private:
    engine::Ref<engine::SpriteRenderer> spriteRenderer;
};

}  // namespace HubArea
