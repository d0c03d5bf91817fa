/*
 * Finds the depth limit at x by interpolating along each front edge and keeping the smallest z.
 */
#include "game/HubArea/Input/DragBoundDataHolder.h"

#include <limits>

namespace HubArea {

float DragBoundDataHolder::FrontAt(float x) const {
    float front = std::numeric_limits<float>::max();
    for (const DragBoundData& bound : boundData) {
        for (size_t i = 1; i < bound.curvePoints.size(); ++i) {
            const engine::Vec3& left = bound.curvePoints[i - 1];
            const engine::Vec3& right = bound.curvePoints[i];
            // The right end is excluded, so the division below never meets a zero width. Between
            // (x 0, z 2) and (x 4, z 6), x = 1 gives 3.
            if (x >= left.x && x < right.x) {
                front = std::min(front, engine::Lerp(left.z, right.z, (x - left.x) / (right.x - left.x)));
            }
        }
    }
    return front;
}

}  // namespace HubArea
