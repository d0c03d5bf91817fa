#pragma once

#include "engine/draw/SpriteRenderer.h"

namespace ClawMinigame {

/// Something small that travels through the background: to a point and back, or always in the same direction.
class BackgroundAnimation : public engine::Component {
public:
    void Init();
    void UpdateManually();

    FIELDS(BackgroundAnimation, engine::Component, spriteRenderer, targetPoint, speed, swing, pingPong)

private:
    bool IsAt(engine::Vec3 place) const;
    void Turn(bool isWayBack);

    engine::Ref<engine::SpriteRenderer> spriteRenderer;
    engine::Ref<engine::Transform> targetPoint;  // beside the sprite
    float speed = 0;                             // of the way, a second
    bool swing = false;                          // rocks a little
    bool pingPong = false;                       // comes back, looking the other way

    engine::Vec3 initialScale{1};
    engine::Vec3 initialPosition{0};
    float progress = 0;
    bool hasChangedDirection = false;
};

}  // namespace ClawMinigame
