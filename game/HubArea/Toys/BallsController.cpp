/*
 * Lifts balls to random heights, rocks them there without end and drops them back to where they
 * started.
 */
#include "game/HubArea/Toys/BallsController.h"

#include "engine/base/Random.h"
#include "engine/tweens/Swings.h"

namespace HubArea::Toys {

using engine::Ease;

void BallAnimator::RiseUp() {
    constexpr float DURATION = 0.6f;
    GetTransform().KillTweens();
    // Moves y only. The height counts from the start and not from the present place, so that
    // repeated calls don't carry the ball higher and higher: from y = 1 it ends between 1.4 and 3.
    GetTransform()
        .TweenLocalPosition(1, startLocalPosition.y + engine::Random::Between(0.4f, 2), DURATION)
        .SetEase(Ease::InOutQuad)
        .OnComplete(this, &BallAnimator::Rock);
}

void BallAnimator::Rock() {
    constexpr engine::Vec3 STRENGTH{0.05f, 0.7f, 0};
    // Loops forever; only the KillTweens in RiseUp or FallDown ends it.
    ShakePosition(GetTransform(), STRENGTH, engine::Random::Between(3, 6), 0)
        .SetEase(Ease::InOutQuad)
        .SetLoops(-1);
}

void BallAnimator::FallDown() {
    constexpr float DURATION = 0.3f;
    GetTransform().KillTweens();
    // The whole position is restored, since the rocking moves x as well as y.
    GetTransform().TweenLocalPosition(startLocalPosition, DURATION).SetEase(Ease::OutBounce);
}

void BallsController::SetBallsActivated(bool isOn) {
    for (const auto& each : ballAnimators) {
        if (isOn) {
            each->RiseUp();
        } else {
            each->FallDown();
        }
    }
}

}  // namespace HubArea::Toys
