/*
 * Reads a path from an object's children: the first gives the starting position, and the others
 * become the points of a tween that moves a thing along them.
 */
#include "game/HubArea/Toys/ToyPath.h"

#include <ranges>

#include "engine/tweens/Path.h"

namespace HubArea::Toys {

engine::Vec3 StartOf(const engine::Transform& path) {
    // The path needs at least one child.
    return path.Owner().Children().front()->GetTransform().Position();
}

engine::Tween FollowPath(engine::Transform& thing, const engine::Transform& path, float duration) {
    std::vector<engine::Vec3> points;
    for (const auto& each : path.Owner().Children() | std::views::drop(1)) {
        points.push_back(each->GetTransform().Position());
    }
    return engine::TweenPath(thing, std::move(points), duration, {.kind = engine::PathKind::Handles});
}

}  // namespace HubArea::Toys
