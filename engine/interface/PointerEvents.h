#pragma once

#include "engine/base/Callback.h"
#include "engine/interface/PointerEvent.h"

/// Tells components what the fingers do to their objects.
namespace engine::PointerEvents {

/// Sends what the touches of this frame mean. The frame loop calls it before all updates.
void Send();

/// Whether this finger is over an element of the interface, which what stands on a canvas in the world is
/// not. Right from its first frame on.
bool IsOverInterface(int finger);

PointerHit HitAt(Vec2 screenPoint);

/// Finds the nearest thing in the world under a point of the screen. Each kind of colliders adds its own.
using WorldSearch = Callback<PointerHit(Vec2 screenPoint)>;
void AddWorldSearch(WorldSearch search);

}  // namespace engine::PointerEvents
