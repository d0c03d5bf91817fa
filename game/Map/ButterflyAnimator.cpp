/*
 * Hides the butterfly at scale 0, then runs a routine without end that waits, shows it, sends it
 * along the path and hides it again.
 */
#include "game/Map/ButterflyAnimator.h"

#include "engine/base/Random.h"

namespace Map {

void ButterflyAnimator::OnStarted() {
    butterfly->SetScale(0);
    StartRoutine(Fly());
}

engine::Routine ButterflyAnimator::Fly() {
    constexpr float SCALE = 0.8f;
    constexpr float SCALE_DURATION = 0.4f;
    std::vector<engine::Vec3> points;
    for (const auto& point : pathPoints) {
        points.push_back(point->Position());
    }
    // The first path point serves as the place of appearance, so pathPoints needs at least one
    // entry.
    const engine::Vec3 start = points.front();
    points.erase(points.begin());
    while (true) {
        co_yield engine::Seconds(engine::Random::Between(appearTimeRange.x, appearTimeRange.y));
        butterfly->SetPosition(start);
        butterfly->TweenScale(SCALE, SCALE_DURATION);
        engine::TweenPath(*butterfly, points, fullLoopDuration, {.isClosed = true, .isFacingAlong = true})
            .SetEase(engine::Ease::Linear);
        // At 10 seconds a loop it shrinks from 9.6 on and is gone as the path ends.
        co_yield engine::Seconds(fullLoopDuration - SCALE_DURATION);
        butterfly->TweenScale(0, SCALE_DURATION);
        co_yield engine::Seconds(SCALE_DURATION);
    }
}

}  // namespace Map
