#include "game/HubArea/Chars/CelebrationArea.h"

#include "game/Utils/MathHelper.h"

namespace HubArea {

void CelebrationArea::InitCelebrationSpots() {
    const engine::Vec3 middle = GetTransform().Position() + engine::Vec3(offset.x, 0, offset.y);
    float angle = 0;
    for (const SpotPositionOffset& each : positionOffsets) {
        angle += each.angle;
        predefinedSpots.emplace_back(
            Utils::GetPosOnEllipse(middle + each.position, spotRadiusX, spotRadiusY, angle));
    }
}

std::vector<Spot*> CelebrationArea::GetFreeCelebrationSpots() {
    std::vector<Spot*> free;
    for (Spot& spot : predefinedSpots) {
        if (!spot.IsOccupied()) {
            free.push_back(&spot);
        }
    }
    return free;
}

}  // namespace HubArea
