#pragma once

#include "engine/base/Event.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Transform.h"
#include "engine/tweens/Tween.h"
#include "game/Enums/CharType.h"

namespace DressUp {

/// The eye of the dress-up room. It begins close before the wardrobe's doors, steps back to show the whole
/// room, and in the end comes close to the pet. The manager drives it.
class CameraController : public engine::Component {
public:
    engine::Event<void()> ZoomOutAnimCompleted;

    /// Goes to the doors. Where the designer has put the camera is where the room is seen from.
    void Init();
    void ZoomOut();
    /// To where the face of a pet of this form is.
    void ZoomIn(Enums::CharType form);
    /// How high one sees from there, at this depth.
    static float TopOfCloseView(Enums::CharType form, float depth);

    FIELDS(CameraController, engine::Component, gameCamera)

private:
    /// Gives the movement, for those who wait for its end.
    engine::Tween& MoveTo(float fieldOfView, engine::Vec3 position, engine::Ease ease);

    engine::Ref<engine::Camera> gameCamera;

    float initialFov = 0;
    engine::Vec3 initialPosition{0};
    engine::Tween fovTween;
    engine::Tween moveTween;
};

}  // namespace DressUp
