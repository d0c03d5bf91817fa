/*
 * Moves a toy's ball by tweens on its transform: it grows in, flies along a path or up and down,
 * and shrinks away. Show has to come before a flight, since it places and switches on the ball.
 */
#include "game/HubArea/Toys/ToyBall.h"

#include "game/HubArea/Toys/ToyPath.h"

namespace HubArea::Toys {

using engine::Ease;

void ToyBall::Show(engine::Vec3 place) {
    constexpr float APPEAR_DURATION = 0.45f;
    // A Hide still under way would go on shrinking the ball and switch it off at its end.
    Place().KillTweens();
    Place().SetPosition(place);
    Place().SetScale(0);
    Place().SetLocalRotation(engine::NO_ROTATION);
    ballRenderer->Owner().SetActive(true);
    Place().TweenScale(1, APPEAR_DURATION).SetEase(Ease::OutBack);
}

void ToyBall::Hide() {
    constexpr float HIDE_DURATION = 0.15f;
    engine::Object& ball = ballRenderer->Owner();
    Place().KillTweens();
    Place().SetScale(1);
    Place().TweenScale(0.0f, HIDE_DURATION).SetEase(Ease::InBack).OnComplete(&ball, [&ball] {
        ball.SetActive(false);
    });
}

void ToyBall::Fly(const engine::Transform& path, float angle, float duration, float delay) {
    FollowPath(Place(), path, duration).SetDelay(delay).SetEase(ballMoveEase);
    Place().TweenLocalEuler({0, 0, angle}, duration).SetDelay(delay).SetEase(ballMoveEase);
}

void ToyBall::Rise(engine::Vec3 top, float duration, float delay) {
    Place()
        .TweenPosition(top, duration / 2)
        .SetDelay(delay)
        .SetEase(ballMoveEase)
        .SetLoops(2, engine::Loop::Yoyo);
}

}  // namespace HubArea::Toys
