/*
 * Moves the dress-up camera between a start before the doors, the view of the room and a close
 * view of the pet. Init has to come first, because it keeps the designer's view that ZoomOut
 * returns to. Both zooms go through MoveTo, which changes field of view and position together.
 */
#include "game/DressUp/CameraController.h"

namespace DressUp {

using engine::Vec3;

namespace {

constexpr float ZOOMED_FOV = 25;

constexpr Vec3 PlaceBefore(Enums::CharType form) {
    constexpr Vec3 ZOOMING_BLOB_IN_POSITION{-2, 9.48f, 0};
    constexpr Vec3 ZOOMING_ADULT_IN_POSITION{-2, 10.98f, 0};
    return form == Enums::CharType::Adult ? ZOOMING_ADULT_IN_POSITION : ZOOMING_BLOB_IN_POSITION;
}

}  // namespace

void CameraController::Init() {
    constexpr Vec3 ZOOMING_OUT_START_POSITION{-10, 11.88f, 0};
    initialFov = gameCamera->fieldOfView;
    initialPosition = gameCamera->GetTransform().Position();
    gameCamera->fieldOfView = ZOOMED_FOV;
    gameCamera->GetTransform().SetPosition(ZOOMING_OUT_START_POSITION);
}

void CameraController::ZoomOut() {
    MoveTo(initialFov, initialPosition, engine::Ease::InOutSine).OnComplete(this, [this] {
        ZoomOutAnimCompleted.Raise();
    });
}

void CameraController::ZoomIn(Enums::CharType form) {
    MoveTo(ZOOMED_FOV, PlaceBefore(form), engine::Ease::OutCubic);
}

float CameraController::TopOfCloseView(Enums::CharType form, float depth) {
    const Vec3 place = PlaceBefore(form);
    // Half the angle, 12.5 degrees, opens upwards from the camera's height. For an adult at depth
    // 10 that is 10.98 + 10 * 0.222, about 13.2.
    return place.y + (depth - place.z) * std::tan(glm::radians(ZOOMED_FOV / 2));
}

engine::Tween& CameraController::MoveTo(float fieldOfView, Vec3 position, engine::Ease ease) {
    constexpr float TIME = 1.5f;
    // A zoom that interrupts another starts from where the camera is now.
    fovTween.Kill();
    moveTween.Kill();
    engine::Camera& camera = *gameCamera;
    fovTween = engine::Tween::Value(this, camera.fieldOfView, fieldOfView, TIME,
                                    {this, [&camera](float value) { camera.fieldOfView = value; }})
                   .SetEase(ease);
    moveTween = camera.GetTransform().TweenPosition(position, TIME).SetEase(ease);
    return moveTween;
}

}  // namespace DressUp
