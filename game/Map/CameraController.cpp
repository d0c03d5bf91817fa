/*
 * Moves the camera along x by finger, by tween or at once, and keeps its size fit for the screen.
 * Drags and direct moves go through SetToPosition, which clamps them and ignores them while
 * isInterruptible is false. MoveToPosition doesn't clamp its target.
 */
#include "game/Map/CameraController.h"

namespace Map {

CameraController::CameraController(engine::Camera& camera, float leftBound, float rightBound)
    : camera(camera), leftBound(leftBound), rightBound(rightBound), designedSize(camera.orthographicSize) {
    UpdateCameraBounds();
}

void CameraController::UpdateCameraBounds() {
    constexpr float LEAST_HALF_WIDTH = 8.3f;
    // Half the width seen never falls below 8.3: at an aspect of 2 a size of 4.15 is enough, at 1
    // it takes 8.3. MoveBy(0) then clamps the place to the new width.
    camera->orthographicSize = std::max(designedSize, LEAST_HALF_WIDTH / camera->Aspect());
    MoveBy(0);
}

void CameraController::Reach(float first, float last) {
    firstPlace = first;
    lastPlace = last;
}

float CameraController::OffsetTo(engine::Vec2 finger) const {
    return Position() - camera->ScreenToWorld({finger, 0}).x;
}

void CameraController::BeginDrag(engine::Vec2 finger) {
    lastDelta = OffsetTo(finger);
}

float CameraController::Drag(engine::Vec2 finger) {
    const float delta = OffsetTo(finger);
    // A finger that goes 2 units to the right lowers the offset by 2, so the camera goes 2 to the
    // left. The result is the way asked for, before any clamping.
    const float way = delta - lastDelta;
    lastDelta = delta;
    MoveBy(way);
    return way;
}

void CameraController::MoveBy(float way) {
    SetToPosition(Position() + way);
}

void CameraController::SetToPosition(float x) {
    if (!isInterruptible) {
        return;
    }
    moveTween.Kill();
    engine::Transform& place = camera->GetTransform();
    // With a bound of -20, a half width of 8 and a first area at -14, the limit is -14 and not
    // -12.
    const float left = std::min(leftBound + HalfWidth(), firstPlace);
    const float right = std::max(rightBound - HalfWidth(), lastPlace);
    // Where the map is narrower than the screen, its left edge counts.
    place.SetPosition({std::max(std::min(x, right), left), place.Position().y, place.Position().z});
}

void CameraController::MoveToPosition(float x, bool canBeInterrupted, engine::Callback<void()> whenThere) {
    isInterruptible = canBeInterrupted;
    moveTween.Kill();
    engine::Transform& place = camera->GetTransform();
    moveTween = place.TweenPosition({x, place.Position().y, place.Position().z}, MOVE_TIME)
                    .SetEase(MOVE_EASE)
                    .OnComplete(this, [this, whenThere = std::move(whenThere)] {
                        whenThere();
                        isInterruptible = !zoomTween.IsRunning();
                    });
}

void CameraController::ZoomTo(float orthographicSize, float time) {
    // The end of the zoom doesn't lift this; a later MoveToPosition sets it anew.
    isInterruptible = false;
    zoomTween.Kill();
    engine::Camera& eye = *camera;
    zoomTween = engine::Tween::Value(this, eye.orthographicSize, orthographicSize, time,
                                     {this, [&eye](float value) { eye.orthographicSize = value; }})
                    .SetEase(engine::Ease::InOutQuad);
}

float CameraController::ByDistance(float x, float near, float far) const {
    constexpr float MAX_FADE_DISTANCE = 10.2f;
    const float share = std::abs(x - Position()) / std::min(HalfWidth(), MAX_FADE_DISTANCE);
    return engine::Clamp01(near + share * (far - near));
}

}  // namespace Map
