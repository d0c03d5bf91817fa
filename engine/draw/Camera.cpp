/*
 * Keeps track of all cameras and converts between the world, the viewport and the screen. Viewport
 * places run from 0 to 1 over the picture, screen places in pixels, and both carry the depth along
 * the view in z. The conversions and the rays rest on HalfHeight, which is where the two kinds of
 * projection differ.
 */
#include "engine/draw/Camera.h"

#include <glm/gtc/quaternion.hpp>

#include "engine/app/Screen.h"
#include "engine/objects/Transform.h"

namespace engine {

namespace {

// Every camera there is, from its birth on: the first steps of other components already ask for one.
std::vector<Camera*>& Known() {
    static auto* known = new std::vector<Camera*>;
    return *known;
}

}  // namespace

Camera::Camera() {
    Known().push_back(this);
}

Camera::~Camera() {
    std::erase(Known(), this);
}

const std::vector<Camera*>& Camera::All() {
    // One list serves all callers: the next call refills it, so copy it if it has to last.
    static std::vector<Camera*> active;
    active.clear();
    for (Camera* each : Known()) {
        if (each->IsActive()) {
            // Sorted by rising order; cameras with the same order stay in the order of their
            // birth.
            active.insert(std::ranges::upper_bound(active, each->order, {}, &Camera::order), each);
        }
    }
    return active;
}

Camera* Camera::Main() {
    Camera* first = nullptr;
    for (Camera* each : Known()) {
        // Strictly less, so the oldest camera wins a tie, as it does in All.
        if (each->IsActive() && (!first || each->order < first->order)) {
            first = each;
        }
    }
    return first;
}

bool Camera::IsActive() const {
    return IsEnabled() && Owner().IsActive() && !IsLifeOver();
}

float Camera::Aspect() const {
    return PixelSize().x / PixelSize().y;
}

Vec2 Camera::PixelSize() const {
    return Screen::Size();
}

Vec3 Camera::WorldToScreen(Vec3 point) const {
    // The 1 leaves the depth as it is while x and y are scaled to pixels.
    return WorldToViewport(point) * Vec3(PixelSize(), 1);
}

Vec3 Camera::ScreenToWorld(Vec3 point) const {
    return ViewportToWorld(point / Vec3(PixelSize(), 1));
}

Vec3 Camera::WorldToViewport(Vec3 point) const {
    const Transform& transform = GetTransform();
    // Seen from the camera, with z pointing forward. At a field of view of 90 degrees and a depth
    // of 10 the half height is 10, so a point 5 above the axis lands at y = 0.5 + 5 / 20 = 0.75.
    // In perspective, a point behind the camera has a negative half height and comes out mirrored;
    // its negative z tells.
    const Vec3 seen = glm::inverse(transform.Rotation()) * (point - transform.Position());
    const float halfHeight = HalfHeight(seen.z);
    return {0.5f + seen.x / (2 * halfHeight * Aspect()), 0.5f + seen.y / (2 * halfHeight), seen.z};
}

Vec3 Camera::ViewportToWorld(Vec3 point) const {
    const float halfHeight = HalfHeight(point.z);
    const Vec3 seen((point.x * 2 - 1) * halfHeight * Aspect(), (point.y * 2 - 1) * halfHeight, point.z);
    const Transform& transform = GetTransform();
    return transform.Position() + transform.Rotation() * seen;
}

float Camera::HalfHeight(float depth) const {
    return isOrthographic ? orthographicSize : depth * std::tan(glm::radians(fieldOfView) / 2);
}

Camera::Ray Camera::ScreenRay(Vec2 point) const {
    // Orthographic rays run side by side, each from its own point at depth 0; in perspective all
    // of them start at the camera.
    const Vec3 origin = isOrthographic ? ScreenToWorld({point, 0}) : GetTransform().Position();
    return {origin, glm::normalize(ScreenToWorld({point, 1}) - origin)};
}

Matrix Camera::ViewProjection() const {
    const float width = orthographicSize * Aspect();
    const Matrix projection =
        isOrthographic
            ? glm::orthoLH_NO(-width, width, -orthographicSize, orthographicSize, nearest, farthest)
            : glm::perspectiveLH_NO(glm::radians(fieldOfView), Aspect(), nearest, farthest);
    const Transform& transform = GetTransform();
    const Matrix view = glm::mat4_cast(glm::inverse(transform.Rotation()));
    // Moves the world by the camera's position first and then turns it. The scale of the transform
    // has no part in it.
    return projection * glm::translate(view, -transform.Position());
}

float Camera::DepthOf(Vec3 point) const {
    const Transform& transform = GetTransform();
    // Measured along the view direction, so points on a plane facing the camera all have the same
    // depth, however far to the side.
    return glm::dot(point - transform.Position(), transform.Rotation() * Vec3(0, 0, 1));
}

}  // namespace engine
