/*
 * Moves the camera with three tweens: sideways, in height and in field of view. Each step of a
 * zoom computes the bounds anew, since the visible width changes with it, and a move whose end no
 * longer fits them is sent to another. There is one sideways move at a time, and EndMove tells its
 * completion whether it arrived or was replaced. Init must have supplied the bounds before
 * OnStarted reads them.
 */
#include "game/HubArea/View/CameraMove.h"

#include <algorithm>
#include <cmath>

namespace HubArea {

namespace {

constexpr float CAMERA_SPEED = 15;
constexpr float ZOOM_TIME = 0.85f;
constexpr float PRECISION = 0.001f;
constexpr float VIEW_DEPTH = 12.7f;  // of the middle of the floor

}  // namespace

void CameraMove::OnCreated() {
    normalFov = camera->fieldOfView;
    originalPosY = GetCameraPos().y;
}

void CameraMove::Init(engine::AssetRef<HubCameraBoundsData> boundsData) {
    cameraBoundsData = std::move(boundsData);
}

float CameraMove::HalfWidth() const {
    return camera->ViewportToWorld({1, 0, VIEW_DEPTH}).x - camera->ViewportToWorld({0.5f, 0, VIEW_DEPTH}).x;
}

void CameraMove::UpdateCameraBounds() {
    // With bounds of -20 and 20 and a half width of 5 the camera may go from -15 to 15.
    minCameraXCurrent = cameraBoundsData->cameraBoundXLeft + HalfWidth();
    maxCameraXCurrent = cameraBoundsData->cameraBoundXRight - HalfWidth();
    if (!moveTween.IsRunning()) {
        TryUpdateCameraPos(0);
    } else if (const float end = GetClampedXPosition(moveEnd); end != moveEnd) {
        TweenX(end);  // a lesson may end, and zoom back, when something else calls the camera
    }
    BoundsUpdated.Raise();
}

void CameraMove::TryUpdateCameraPos(float touchDiffX) {
    if (isLocked) {
        return;
    }
    // Before the position is read, since the completion told here may itself move the camera.
    EndMove();
    engine::Vec3 position = GetCameraPos();
    position.x = GetClampedXPosition(position.x + touchDiffX);
    camera->GetTransform().SetPosition(position);
}

float CameraMove::GetClampedXPosition(float x) const {
    // std::clamp needs its limits in order. Bounds of -4 and 4 with a half width of 6 give 2 and
    // -2, so the camera stays at 0.
    if (minCameraXCurrent > maxCameraXCurrent) {  // the view is wider than the area
        return (minCameraXCurrent + maxCameraXCurrent) / 2;
    }
    return std::clamp(x, minCameraXCurrent, maxCameraXCurrent);
}

void CameraMove::MoveCameraToX(float x, Notice onComplete, Notice onUpdate) {
    constexpr float SMALLEST_DISTANCE = 0.01f;
    constexpr float DISTANCE_DURING_ZOOM = 1;
    EndMove();
    const float end = GetClampedXPosition(x);
    float distance = std::abs(end - GetCameraPos().x);
    if (distance < SMALLEST_DISTANCE) {
        // While it zooms the bounds may still shift, so a short move of 1 / 15 s is made instead,
        // which can follow them.
        if (!zoomTween.IsRunning()) {
            return onComplete();
        }
        distance = DISTANCE_DURING_ZOOM;
    }
    moveDuration = distance / CAMERA_SPEED;
    moveUpdated = std::move(onUpdate);
    moveCompleted = std::move(onComplete);
    TweenX(end);
}

void CameraMove::TweenX(float end) {
    // Only the tween is replaced. The callbacks stay, so the completion waits for the last end,
    // and each new end starts the time afresh.
    moveTween.Kill();
    moveEnd = end;
    moveTween = camera->GetTransform()
                    .TweenPosition(0, end, moveDuration)
                    .SetTarget(this)
                    .OnUpdate(this, moveUpdated)
                    .OnComplete(this, &CameraMove::EndMove);
}

void CameraMove::EndMove() {
    moveTween.Kill();
    // Taken out before it is called: a completion that starts another move doesn't wipe that one's
    // notice, and a second EndMove has nothing left to tell.
    std::exchange(moveCompleted, {})();
}

void CameraMove::Zoom(float zoom, float offsetY, Notice onUpdate, Notice onComplete) {
    if (std::abs(zoom - currentZoom) < PRECISION) {
        return;
    }
    // Holds the goal, not the present state, so the same request during the zoom returns above.
    currentZoom = zoom;
    zoomTween.Kill();
    moveYTween.Kill();

    const bool isCloser = zoom > 1;
    const float height = isCloser ? originalPosY + offsetY : originalPosY;
    if (isCloser ? offsetY != 0 : std::abs(GetCameraPos().y - originalPosY) > PRECISION) {
        moveYTween = camera->GetTransform().TweenPosition(1, height, ZOOM_TIME).SetTarget(this);
    }
    const auto tell = [this](const Notice& notice) {
        UpdateCameraBounds();
        notice();
    };
    zoomTween = engine::Tween::To(
                    this, [this] { return camera->fieldOfView; },
                    [this](float value) { camera->fieldOfView = value; },
                    isCloser ? normalFov / zoom : normalFov, ZOOM_TIME)
                    .OnUpdate(this, [tell, onUpdate] { tell(onUpdate); })
                    .OnComplete(this, [this, tell, onComplete] {
                        // Killed first, so that a move asked for in onComplete no longer finds a
                        // zoom running. The height is finished too, before anyone is told.
                        zoomTween.Kill();
                        moveYTween.Complete();
                        tell(onComplete);
                    });
}

void CameraMove::MoveAndZoom(float x, float zoom, float offsetY, Notice onComplete) {
    // The zoom goes first, so that MoveCameraToX sees it running and doesn't complete at once.
    Zoom(zoom, offsetY);
    MoveCameraToX(x, std::move(onComplete), {this, [this, x] {
                                                 // The bounds change while it zooms.
                                                 const float end = GetClampedXPosition(x);
                                                 // Starts from the wanted x, not from the last end:
                                                 // for 18 with a bound of 20, a half width shrinking
                                                 // from 5 to 2.5 moves the end from 15 to 17.5.
                                                 if (end != moveEnd) {
                                                     TweenX(end);
                                                 }
                                             }});
}

}  // namespace HubArea
