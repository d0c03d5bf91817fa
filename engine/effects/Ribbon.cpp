/*
 * Builds a band from one quad for each pair of neighbouring points. Each point gets a side vector
 * across both the band and the line of sight, and the quads are spanned between these.
 */
#include "engine/effects/Ribbon.h"

#include "engine/draw/Camera.h"
#include "engine/objects/Transform.h"

namespace engine {

namespace {

// Half the width at a point, to the left of the way that the band takes there.
Vec3 SideAt(std::span<const RibbonPoint> points, size_t index, Vec3 eye, Vec3 view, bool isOrthographic) {
    const RibbonPoint& point = points[index];
    // The way at an inner point runs from the neighbour before to the one after, which evens out
    // the bend; at the ends it takes the single neighbour.
    const Vec3 way =
        points[std::min(index + 1, points.size() - 1)].position - points[index > 0 ? index - 1 : 0].position;
    const Vec3 side = glm::cross(way, isOrthographic ? view : point.position - eye);
    const float length = glm::length(side);
    // Without a way, or looking straight along it, there is no side, and the band shrinks to the
    // point there.
    return length > 0 ? side * (point.width / 2 / length) : Vec3(0);
}

}  // namespace

void DrawRibbon(DrawList& list, const Camera& camera, std::span<const RibbonPoint> points,
                const Texture* texture, Blend blend) {
    if (points.size() < 2) {
        return;
    }
    const Transform& eye = camera.GetTransform();
    const Vec3 view = eye.Rotation() * Vec3(0, 0, 1);
    const auto sideAt = [&](size_t index) {
        return SideAt(points, index, eye.Position(), view, camera.isOrthographic);
    };
    Vertex* corners = list.AddQuads(texture, static_cast<int>(points.size()) - 1, blend);
    Vec3 side = sideAt(0);
    for (size_t i = 0; i + 1 < points.size(); ++i, corners += 4) {
        const Vec3 nextSide = sideAt(i + 1);
        const RibbonPoint& from = points[i];
        const RibbonPoint& to = points[i + 1];
        corners[0] = {from.position - side, {from.place, 1}, from.color, from.fill};
        corners[1] = {from.position + side, {from.place, 0}, from.color, from.fill};
        corners[2] = {to.position + nextSide, {to.place, 0}, to.color, to.fill};
        corners[3] = {to.position - nextSide, {to.place, 1}, to.color, to.fill};
        // Both quads at a point share its side, so that they meet without a gap.
        side = nextSide;
    }
}

}  // namespace engine
