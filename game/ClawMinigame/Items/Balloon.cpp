#include "game/ClawMinigame/Items/Balloon.h"

namespace ClawMinigame {

Effects::EffectType Balloon::EffectOnCollision() const {
    using Effects::EffectType;
    switch (balloonType) {
        case BalloonTypes::WaterBalloon:
            return EffectType::WaterImpact;
        case BalloonTypes::PinkSlime:
            return EffectType::RedSlimeExplosion;
        case BalloonTypes::GreenSlime:
            return EffectType::GreenSlimeExplosion;
        case BalloonTypes::BlueSlime:
            return EffectType::BlueSlimeExplosion;
        case BalloonTypes::Yellow:
        case BalloonTypes::Pink:
            break;
    }
    return EffectType::BubbleExplode;
}

void Balloon::AnimateScale(float targetScale) {
    constexpr float SCALE_ANIMATION_TIME = 0.45f;
    constexpr float SCALE_ANIMATION_DELAY = 0.05f;
    GetTransform()
        .TweenScale(targetScale, SCALE_ANIMATION_TIME)
        .SetDelay(SCALE_ANIMATION_DELAY)
        .SetEase(engine::Ease::OutBack);
}

void Balloon::Inflate() {
    constexpr float PEA = 0.25f;
    constexpr float FULL = 2.1f;
    constexpr float TIME = 0.7f;
    engine::Transform& picture = Picture().GetTransform();
    picture.SetScale(PEA);
    picture.TweenScale(FULL, TIME).SetEase(engine::Ease::OutBack);
}

}  // namespace ClawMinigame
