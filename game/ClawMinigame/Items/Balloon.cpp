/*
 * Picks the burst effect for each kind of balloon and animates its size and its flight out of the
 * horn. Whizz runs two animations side by side, one for the place of the picture and one for its
 * size, while the transform of the balloon itself is left alone.
 */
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
        // Both plain kinds leave the switch and share the bubble effect below it.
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

void Balloon::Whizz(float side) {
    constexpr int BEFORE_THE_HORN = 10;
    constexpr float PEA = 0.35f;
    constexpr float SMALL = 0.9f;
    constexpr float FULL = 2.1f;
    static constexpr engine::Vec2 LOOP{1.5f, 0.85f};
    constexpr float LOOP_TIME = 0.66f;
    constexpr float BREATH_TIME = 0.25f;
    engine::Transform& picture = Picture().GetTransform();
    const auto loop = [&picture, side](float turn) {
        // The picture starts and ends at its own place: with side 1 it is at (1.5, -0.85) after a
        // quarter turn, at (3, 0) after half and at (1.5, 0.85) after three quarters.
        const engine::Vec2 way = LOOP * engine::Vec2(side * (1 - std::cos(turn)), -std::sin(turn));
        picture.SetLocalPosition({way, 0});
    };
    engine::Tween::Value(this, 0, glm::two_pi<float>(), LOOP_TIME, {this, loop})
        .SetEase(engine::Ease::Linear);
    Picture().sortingOrder = BEFORE_THE_HORN;
    picture.SetScale(PEA);
    // It grows to 0.9 in 0.66 - 0.125 = 0.535 seconds, then to 2.1 in 0.25, so the last growth
    // begins before the loop closes and ends 0.125 seconds after it.
    picture.TweenScale(SMALL, LOOP_TIME - BREATH_TIME / 2)
        .SetEase(engine::Ease::OutQuad)
        .OnComplete(this,
                    [&picture] { picture.TweenScale(FULL, BREATH_TIME).SetEase(engine::Ease::OutBack); });
}

}  // namespace ClawMinigame
