/*
 * Turns the points into ribbon points for DrawRibbon. They are taken as world positions; the
 * transform counts only for the bounds of a line without points.
 */
#include "engine/effects/Line.h"

#include "engine/objects/Transform.h"

namespace engine {

Bounds Line::WorldBounds() const {
    Bounds bounds{GetTransform().Position(), GetTransform().Position()};
    for (size_t i = 0; i < points.size(); ++i) {
        bounds.min = i == 0 ? points[i] : glm::min(bounds.min, points[i]);
        bounds.max = i == 0 ? points[i] : glm::max(bounds.max, points[i]);
    }
    return bounds;
}

void Line::Draw(DrawList& list, const Camera& camera) {
    ribbon.clear();
    float length = 0;
    for (size_t i = 0; i < points.size(); ++i) {
        length += i > 0 ? glm::distance(points[i - 1], points[i]) : 0;
        ribbon.push_back({points[i], width, color, length, fill});
    }
    // Places are lengths until here: 0, 3 and 4 become 0, 0.75 and 1. The tiny minimum avoids
    // dividing by zero when all points coincide.
    for (RibbonPoint& each : ribbon) {
        each.place /= std::max(length, std::numeric_limits<float>::min());
    }
    DrawRibbon(list, camera, ribbon, texture.get(), Blend::Normal);
}

}  // namespace engine
