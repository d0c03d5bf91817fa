#pragma once

#include "engine/objects/Transform.h"

/// Ways through a toy, which designers lay out as the children of an object: first where it begins, then its
/// points in the order of engine::PathKind::Handles.
namespace HubArea::Toys {

engine::Vec3 StartOf(const engine::Transform& path);
/// The thing follows the path from wherever it is.
engine::Tween FollowPath(engine::Transform& thing, const engine::Transform& path, float duration);

}  // namespace HubArea::Toys
