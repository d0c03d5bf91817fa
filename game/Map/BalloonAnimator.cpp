/*
 * Starts one endless shake of the object's position, equally strong in x and y, with a duration
 * drawn once from durationRange.
 */
#include "game/Map/BalloonAnimator.h"

#include "engine/base/Random.h"
#include "engine/tweens/Swings.h"

namespace Map {

void BalloonAnimator::OnStarted() {
    constexpr int VIBRATO = 1;
    const float duration = engine::Random::Between(durationRange.x, durationRange.y);
    engine::ShakePosition(GetTransform(), {shakeStrength, shakeStrength, 0}, duration, VIBRATO, false)
        .SetLoops(-1, engine::Loop::Yoyo);
}

}  // namespace Map
