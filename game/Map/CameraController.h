#pragma once

#include "engine/draw/Camera.h"
#include "engine/objects/Transform.h"
#include "engine/tweens/Tween.h"

namespace Map {

/// The eye over the world map. It goes to the left and right only: along with the finger, or by itself to an
/// area.
class CameraController : public engine::Tracked {
public:
    static constexpr float MOVE_TIME = 0.4f;  // from anywhere to an area
    static constexpr engine::Ease MOVE_EASE = engine::Ease::OutCubic;

    CameraController(engine::Camera& camera, float leftBound, float rightBound);

    float Position() const { return camera->GetTransform().Position().x; }
    /// Not while it goes somewhere that the player has asked for.
    bool IsInterruptible() const { return isInterruptible; }

    /// It may stand before these two on any screen, and everywhere between them.
    void Reach(float first, float last);
    /// After a change of the screen. On a narrow one it sees more sky, so that a neighbour stays in sight.
    void UpdateCameraBounds();
    /// The finger has come down here.
    void BeginDrag(engine::Vec2 finger);
    /// What was under the finger stays under it. Gives the way that the camera went.
    float Drag(engine::Vec2 finger);
    void SetToPosition(float x);

    void MoveToPosition(float x, bool canBeInterrupted, engine::Callback<void()> whenThere = {});
    void ZoomTo(float orthographicSize, float time);

    /// From the one value at an area that it looks at to the other at one that is far away.
    float ByDistance(float x, float near, float far) const;

private:
    float HalfWidth() const { return camera->orthographicSize * camera->Aspect(); }
    float OffsetTo(engine::Vec2 finger) const;
    void MoveBy(float way);

    engine::Ref<engine::Camera> camera;
    float leftBound;
    float rightBound;
    float designedSize;    // half the height that is seen
    float firstPlace = 0;  // of the outer areas
    float lastPlace = 0;
    engine::Tween moveTween;
    engine::Tween zoomTween;
    float lastDelta = 0;  // from the finger's place in the world to the camera
    bool isInterruptible = true;
};

}  // namespace Map
