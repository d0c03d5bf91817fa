#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace engine {

/// Looks along its own z axis. Screen points are pixels from the lower left corner, viewport points run from
/// 0 to 1; their third number is the distance along the view axis.
class Camera : public Component {
public:
    bool isOrthographic = false;
    float fieldOfView = 50;      // degrees from bottom to top, of a perspective camera
    float orthographicSize = 5;  // half the height that is seen, of an orthographic one
    float nearest = 0.1f;
    float farthest = 100;
    int order = 0;             // cameras with a higher one draw later
    Color background = WHITE;  // fills the screen, when this is the first camera that draws

    Camera();
    ~Camera() override;

    /// The one that belongs to the scene's world; none when there is none. Of several active cameras it is
    /// the one that draws first. Known before the first steps of the scene run.
    static Camera* Main();
    /// All active cameras in the order of drawing.
    static const std::vector<Camera*>& All();

    /// Width divided by height.
    float Aspect() const;
    Vec2 PixelSize() const;

    Vec3 WorldToScreen(Vec3 point) const;
    Vec3 ScreenToWorld(Vec3 point) const;
    Vec3 WorldToViewport(Vec3 point) const;
    Vec3 ViewportToWorld(Vec3 point) const;
    /// From the camera through a point of the screen; the direction has the length 1.
    struct Ray {
        Vec3 origin;
        Vec3 direction;
    };
    Ray ScreenRay(Vec2 point) const;

    /// From the world to the cube that the graphics chip draws.
    Matrix ViewProjection() const;
    float DepthOf(Vec3 point) const;

    FIELDS(Camera, Component, isOrthographic, fieldOfView, orthographicSize, nearest, farthest, order,
           background)

private:
    bool IsActive() const;
    /// Half the height that is seen at this distance.
    float HalfHeight(float depth) const;
};

}  // namespace engine
