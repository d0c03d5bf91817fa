/*
 * Places canvases, orders them and turns points between screen, world and canvas. Enabled canvases
 * stand in one shared list, which FollowCameras walks to fit each to the screen, and which FromTop
 * sorts for drawing and for the search for touches. Canvases on the screen itself live in a space
 * where one world unit is one pixel, so they need no camera; the others go through the main
 * camera. The elements themselves are drawn and searched by CanvasElements.
 */
#include "engine/interface/Canvas.h"

#include "engine/app/Screen.h"

namespace engine {

namespace {

// How far in front of its camera a canvas stands. Nothing depends on the value, since its size follows.
constexpr float DISTANCE = 6;

// In the order of enabling, which FromTop uses to settle ties. The pointers are plain ones, so a
// canvas has to pass through OnDisabled before it goes.
std::vector<Canvas*> running;

}  // namespace

float Canvas::ScaleFactor() const {
    // With the default reference size and a screen of 1920 by 1080, matching the height gives 1080
    // / 1536 = 0.703. Follow then makes the canvas 1536 units high and about 2731 wide. Neither
    // side of the reference size may be zero.
    return isMatchingHeight ? PixelSize().y / referenceSize.y : PixelSize().x / referenceSize.x;
}

Vec2 Canvas::PixelSize() const {
    return Screen::Size();
}

void Canvas::FollowCameras() {
    for (Canvas* each : running) {
        each->Follow();
    }
}

void Canvas::Follow() {
    const Camera* camera = kind == CanvasKind::Camera ? Camera::Main() : nullptr;
    // A canvas in the world keeps its own place, and one that should follow a camera stays as it
    // is while there is no main camera.
    if (kind == CanvasKind::World || (kind == CanvasKind::Camera && !camera)) {
        return;
    }
    RectTransform& rect = RectOf(Owner());
    const Vec2 size = PixelSize() / ScaleFactor();
    // For a canvas on the screen, world units are pixels: a pivot of (0.5, 0.5) on 1920 by 1080
    // lands at (960, 540).
    Vec3 position(PixelSize() * rect.Pivot(), 0);
    Quaternion rotation = NO_ROTATION;
    float scale = ScaleFactor();
    if (camera) {
        // The pivot serves as a viewport point too, so the rectangle covers the view exactly,
        // whatever its pivot.
        position = camera->ViewportToWorld(Vec3(rect.Pivot(), DISTANCE));
        rotation = camera->GetTransform().Rotation();
        const Vec3 height =
            camera->ViewportToWorld({0, 1, DISTANCE}) - camera->ViewportToWorld({0, 0, DISTANCE});
        // World height of the view at that distance, shared among the units of the canvas: a view
        // 12 high and a canvas of 1536 units give 0.0078.
        scale = glm::length(height) / size.y;
    }
    // Every element has to be placed again after a change, so a still camera must not cause one.
    if (rect.Size() != size || rect.Position() != position || rect.Rotation() != rotation ||
        rect.LocalScale() != Vec3(scale)) {
        rect.SetSize(size);
        rect.SetPosition(position);
        rect.SetRotation(rotation);
        rect.SetScale(scale);
    }
}

Camera::Ray Canvas::RayThrough(Vec2 screenPoint) const {
    const Camera* camera = Camera::Main();
    // Without a camera the ray starts one unit in front of the plane z = 0 and runs straight at
    // it, so it meets a canvas on the screen at the very pixel.
    return kind == CanvasKind::Screen || !camera ? Camera::Ray{Vec3(screenPoint, -1), Vec3(0, 0, 1)}
                                                 : camera->ScreenRay(screenPoint);
}

Vec2 Canvas::ToScreen(Vec3 worldPoint) const {
    const Camera* camera = Camera::Main();
    return kind == CanvasKind::Screen || !camera ? Vec2(worldPoint) : Vec2(camera->WorldToScreen(worldPoint));
}

float Canvas::Fineness(const Transform& element) const {
    const auto pixelsOfAUnit = [this](const Transform& transform) {
        // Measures one local unit upwards after projection. At 0.7 pixels for a unit of the
        // canvas, an element scaled by 2 gives 1.4, while one scaled by 0.5 would give 0.35 and
        // gets 0.7 instead.
        return glm::distance(ToScreen(transform.ToWorld({0, 1, 0})), ToScreen(transform.Position()));
    };
    return std::max(pixelsOfAUnit(element), pixelsOfAUnit(GetTransform()));
}

// The list is shared and filled anew by each call, so a caller must be done with it before the
// next one.
const std::vector<Canvas*>& Canvas::FromTop() {
    static std::vector<Canvas*> sorted;
    const Camera* camera = Camera::Main();
    const auto place = [camera](const Canvas* each) {
        const float depth = camera ? camera->DepthOf(each->GetTransform().Position()) : 0;
        // Smaller keys lie further up. False sorts before true, which puts canvases on the screen
        // first; layer and order are negated so that higher ones lead; then the nearer one wins.
        return std::tuple(each->kind != CanvasKind::Screen, -static_cast<int>(each->sortingLayer),
                          -each->sortingOrder, depth);
    };
    sorted.clear();
    for (Canvas* each : running) {  // of equal ones the later lies on top
        sorted.insert(std::ranges::lower_bound(sorted, place(each), {}, place), each);
    }
    return sorted;
}

void Canvas::OnEnabled() {
    running.push_back(this);
}

void Canvas::OnDisabled() {
    std::erase(running, this);
}

Bounds Canvas::WorldBounds() const {
    const RectTransform& rect = RectOf(Owner());
    return Bounds::Around(rect.WorldMatrix(), rect.LocalRect());
}

void Canvas::Draw(DrawList& list, const Camera& camera) {
    // Canvases on the screen are left to DrawOnScreen, or they would be drawn twice.
    if (kind != CanvasKind::Screen) {
        elements.Draw(*this, list, &camera);
    }
}

void Canvas::DrawOnScreen(DrawList& list) {
    const std::vector<Canvas*>& sorted = FromTop();
    // Runs backwards, from the lowest to the uppermost, so that upper ones paint over lower ones.
    for (auto each = sorted.rbegin(); each != sorted.rend(); ++each) {
        if ((*each)->kind == CanvasKind::Screen) {
            (*each)->elements.Draw(**each, list, nullptr);
        }
    }
}

std::optional<Vec2> PointOn(const RectTransform& rect, const Camera::Ray& ray) {
    const Matrix& matrix = rect.WorldMatrix();
    // An element scaled to zero has a matrix without an inverse.
    if (glm::determinant(matrix) == 0) {
        return std::nullopt;
    }
    const Matrix toLocal = glm::inverse(matrix);
    const Vec3 origin(toLocal * Vec4(ray.origin, 1));
    const Vec3 direction(toLocal * Vec4(ray.direction, 0));
    if (direction.z == 0) {
        return std::nullopt;
    }
    // In local space the element lies in the plane z = 0, so the ray is followed until its z is
    // used up. Origin (2, 3, -1) and direction (0, 0, 1) meet it at (2, 3).
    return Vec2(origin - direction * (origin.z / direction.z));
}

Vec2 ScreenCentre(const Object& object) {
    const auto* rect = dynamic_cast<const RectTransform*>(&object.GetTransform());
    if (const auto* canvas = object.GetInParents<Canvas>(); canvas && rect) {
        return canvas->ToScreen(rect->WorldCentre());
    }
    const auto* picture = object.GetInChildren<Renderer>();
    const Vec3 centre = picture ? picture->WorldBounds().Centre() : object.GetTransform().Position();
    const Camera* camera = Camera::Main();
    return camera ? Vec2(camera->WorldToScreen(centre)) : Vec2(centre);
}

}  // namespace engine
