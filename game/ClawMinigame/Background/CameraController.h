#pragma once

#include "engine/draw/Camera.h"

namespace ClawMinigame {

/// Follows the claw when it comes near a side of the screen, and stays between the walls of the machine.
class CameraController : public engine::Component {
public:
    engine::Camera& GetCamera() const { return *gameCamera; }

    /// The walls of the machine, on the x axis.
    void SetBounds(float left, float right);
    /// After the screen has changed its shape.
    void UpdateBounds();
    /// How far to the left and to the right the camera may stand. Both are the middle of the machine when all
    /// of it is seen at once.
    engine::Vec2 Bounds() const { return bounds; }

    /// Once a frame, with the claw's place on the screen in pixels.
    void UpdatePositionX(float clawScreenX);

    FIELDS(CameraController, engine::Component, gameCamera)

private:
    void MoveTo(float x);

    engine::Ref<engine::Camera> gameCamera;

    engine::Vec2 walls{0};
    engine::Vec2 bounds{0};
};

}  // namespace ClawMinigame
