/*
 * Derives the position from the clock alone, so no error adds up over time.
 */
#include "game/HubArea/Effects/Drift.h"

#include "engine/base/Time.h"
#include "engine/objects/Transform.h"

using engine::Vec3;

namespace HubArea {

void Drift::OnCreated() {
    home = GetTransform().LocalPosition();
    restScale = GetTransform().LocalScale();
}

void Drift::Update() {
    const double ways = engine::Time::Now() / seconds + start;
    // Odd ways lead back: 3.25 gives a share of 0.25, so it stands at 0.75 of the way, mirrored.
    const bool isOnItsWayBack = isReturning && static_cast<long>(ways) % 2 == 1;
    const auto share = static_cast<float>(ways - std::floor(ways));
    GetTransform().SetLocalPosition(home + way * (isOnItsWayBack ? 1 - share : share));
    if (isReturning) {
        GetTransform().SetScale(restScale * Vec3(isOnItsWayBack ? -1 : 1, 1, 1));
    }
}

}  // namespace HubArea
