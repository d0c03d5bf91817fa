/*
 * Scrolls the view when the claw nears a side of the screen and keeps it between two walls. The
 * walls and half the view's width give the range for the camera, and MoveTo clamps to it, so
 * SetBounds has to come before the first UpdatePositionX.
 */
#include "game/ClawMinigame/Background/CameraController.h"

#include "engine/base/Time.h"
#include "engine/objects/Transform.h"

namespace ClawMinigame {

void CameraController::SetBounds(float left, float right) {
    walls = {left, right};
    UpdateBounds();
}

void CameraController::UpdateBounds() {
    const float halfWidth = gameCamera->orthographicSize * gameCamera->Aspect();
    bounds = {walls.x + halfWidth, walls.y - halfWidth};
    // Walls at -4 and 4 with a half width of 5 would give 1 to -1, which std::clamp does not
    // allow, so both ends become the middle, 0.
    if (bounds.x >= bounds.y) {
        bounds = engine::Vec2((walls.x + walls.y) / 2);
        MoveTo(bounds.x);
    }
}

void CameraController::UpdatePositionX(float clawScreenX) {
    constexpr float SIDE = 0.25f;  // of the screen's width
    constexpr float MOVEMENT_SPEED_MODIFIER = 20;
    constexpr float MAX_MOVEMENT_SPEED = 15;  // units a frame
    const float share = clawScreenX / gameCamera->PixelSize().x;
    // Zero or less in the middle half of the screen, 1 at its very edge: a share of 0.875 gives
    // (0.875 - 0.75) / 0.25 = 0.5.
    const float beyond = std::max(share - (1 - SIDE), SIDE - share) / SIDE;
    if (beyond <= 0) {
        return;
    }
    const float step =
        std::min(beyond * engine::Time::SmoothDelta() * MOVEMENT_SPEED_MODIFIER, MAX_MOVEMENT_SPEED);
    MoveTo(GetTransform().Position().x + (share > SIDE ? step : -step));
}

void CameraController::MoveTo(float x) {
    const engine::Vec3 now = GetTransform().Position();
    GetTransform().SetPosition({std::clamp(x, bounds.x, bounds.y), now.y, now.z});
}

}  // namespace ClawMinigame
