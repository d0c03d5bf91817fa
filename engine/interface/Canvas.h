#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/interface/CanvasElements.h"
#include "engine/interface/Graphic.h"

namespace engine {

/// Where a canvas stands: in front of the main camera, wherever that goes; on the screen itself, over
/// everything; or at its own place in the world.
enum class CanvasKind { Camera, Screen, World };
ENUM_NAMES(CanvasKind, Camera, Screen, World)

/// Holds a part of the interface. To the world it is one thing with one place in the order of drawing, and
/// its elements are drawn in the order of the tree. Except in the world it always fills the screen.
class Canvas : public Renderer {
public:
    static constexpr bool NEEDS_RECT = true;

    CanvasKind kind{};
    Vec2 referenceSize{2048, 1536};  // the screen that the interface was made for
    bool isMatchingHeight = true;    // which side of it always fits the screen; the other one gives way

    /// Screen pixels for one unit of the interface.
    float ScaleFactor() const;
    /// Width and height in pixels.
    Vec2 PixelSize() const;

    /// Puts all canvases where their camera is by now.
    static void FollowCameras();
    /// Draws those that stand on the screen itself.
    static void DrawOnScreen(DrawList& list);

    /// The way from the eye through a point of the screen.
    Camera::Ray RayThrough(Vec2 screenPoint) const;
    Vec2 ToScreen(Vec3 worldPoint) const;
    /// How fine an element has to be drawn: the pixels that one unit of it takes up, or one of the whole
    /// canvas while the element is smaller than life.
    float Fineness(const Transform& element) const;

    /// The topmost element that takes a touch at this point of the screen; none when there is none.
    Graphic* ElementAt(Vec2 screenPoint) { return elements.FindAt(*this, screenPoint); }

    /// All running canvases, the uppermost first.
    static const std::vector<Canvas*>& FromTop();

    Bounds WorldBounds() const override;
    void Draw(DrawList& list, const Camera& camera) override;
    bool DrawsChildren() const override { return true; }

    FIELDS(Canvas, Renderer, kind, referenceSize, isMatchingHeight)

protected:
    void OnCreated() override { Follow(); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Follow();

    CanvasElements elements;
};

/// Where a ray meets the plane of an element, seen from the element; none when it runs along it, or when the
/// element has no size.
std::optional<Vec2> PointOn(const RectTransform& rect, const Camera::Ray& ray);

/// The middle of an object on the screen, in pixels: of its rectangle on a canvas, else of its picture in the
/// world, else its place.
Vec2 ScreenCentre(const Object& object);

}  // namespace engine
