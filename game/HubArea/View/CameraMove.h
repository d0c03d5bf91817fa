#pragma once

#include "engine/draw/Camera.h"
#include "engine/objects/Transform.h"
#include "game/HubArea/View/HubCameraBoundsData.h"

namespace HubArea {

/// Moves the hub's camera along the area, by the finger or to where something happens, and lets it come
/// closer. The view never leaves the bounds of the area.
class CameraMove : public engine::Component {
public:
    using Notice = engine::Callback<void()>;

    /// How far the camera may go has changed, as it does while it zooms.
    engine::Event<void()> BoundsUpdated;

    bool isLocked = false;  // against fingers; it still goes where it is sent

    /// Before the first frame.
    void Init(engine::AssetRef<HubCameraBoundsData> boundsData);
    /// After the shape of the screen has changed.
    void UpdateCameraBounds();

    /// The finger moved so far through the world.
    void TryUpdateCameraPos(float touchDiffX);

    /// A move that takes the place of a running one ends it where it is, and its completion is told first.
    /// One that is there already completes within the call.
    void MoveCameraToX(float x, Notice onComplete = {}, Notice onUpdate = {});
    /// 2 shows everything twice as large, 1 is the usual view. While it is closer the camera stands so much
    /// higher. Nothing happens, and nobody is told, when it is as close already.
    void Zoom(float zoom, float offsetY = 0, Notice onUpdate = {}, Notice onComplete = {});
    /// Lock it first, or else a finger stops the move.
    void MoveAndZoom(float x, float zoom, float offsetY = 0, Notice onComplete = {});

    float GetClampedXPosition(float x) const;
    engine::Vec3 GetCameraPos() const { return camera->GetTransform().Position(); }
    engine::Camera& GetCamera() const { return *camera; }

    FIELDS(CameraMove, engine::Component, camera)

private:
    void OnCreated() override;
    void OnStarted() override { UpdateCameraBounds(); }

    /// Of the view, in the middle of the floor.
    float HalfWidth() const;
    void TweenX(float end);
    /// Where it is now. Tells that the move has completed.
    void EndMove();

    engine::Ref<engine::Camera> camera;

    engine::AssetRef<HubCameraBoundsData> cameraBoundsData;
    float normalFov = 0;
    float originalPosY = 0;
    float currentZoom = 1;
    float minCameraXCurrent = 0;
    float maxCameraXCurrent = 0;

    engine::Tween zoomTween;
    engine::Tween moveYTween;

    engine::Tween moveTween;
    float moveEnd = 0;
    float moveDuration = 0;
    Notice moveUpdated;
    Notice moveCompleted;
};

}  // namespace HubArea
