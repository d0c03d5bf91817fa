#pragma once

#include "engine/objects/Transform.h"

namespace ClawMinigame {

/// A layer of the background that follows the camera, the further away it is the more closely.
class BackgroundParallax : public engine::Component {
public:
    void Init(engine::Transform& newTarget) {
        target = newTarget;
        initialPositionX = GetTransform().LocalPosition().x;
    }

    void UpdateManually() {
        const engine::Vec3 now = GetTransform().LocalPosition();
        const float x = target->LocalPosition().x * parallaxAmount + initialPositionX;
        if (x != now.x) {
            GetTransform().SetLocalPosition({x, now.y, now.z});
        }
    }

    FIELDS(BackgroundParallax, engine::Component, parallaxAmount)

private:
    float parallaxAmount = 0;  // 0 for the machine's back wall, 1 for the sky

    engine::Ref<engine::Transform> target;
    float initialPositionX = 0;
};

}  // namespace ClawMinigame
