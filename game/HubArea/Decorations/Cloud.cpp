/*
 * Lets a cloud bob without end, and on a tap bursts it and changes its picture. The bobbing moves
 * cloudTransform, while vanishing and growing scale the animatable transform; each has its own
 * tweens to end before new ones start.
 */
#include "game/HubArea/Decorations/Cloud.h"

#include "engine/base/Random.h"
#include "game/Sound/Sounds.h"

namespace HubArea::Decorations {

using Effects::EffectType;
using engine::Ease;

void CloudAnimator::PlayIdleAnimation() {
    constexpr float FLOAT_Y_POSITION = 0.82f;
    moveTween.Kill();
    moveTween = cloudTransform->TweenLocalPosition(1, FLOAT_Y_POSITION, engine::Random::Between(1.75f, 2.85f))
                    .SetEase(Ease::InOutSine)
                    .SetLoops(-1, engine::Loop::Yoyo);
}

void CloudAnimator::PlayClickAnimation() {
    constexpr float DELAY_TIME = 2;
    constexpr float DURATION_TIME = 1;
    moveTween.Kill();
    // A growth still under way would otherwise pull the scale up again during the two hidden
    // seconds.
    AnimatableTransform().KillTweens();
    AnimatableTransform().SetScale(0);
    AnimatableTransform()
        .TweenScale(1.0f, DURATION_TIME)
        .SetDelay(DELAY_TIME)
        .SetEase(Ease::OutBack)
        .OnComplete(this, [this] { PlayIdleAnimation(); });
}

void Cloud::PlayTapEffect() {
    constexpr engine::Vec3 BEFORE_CAMERA{0, 0, 6};
    FXManager().PlayEffect(EffectType::CloudExplosion, FXSpawnPosition());
    FXManager().PlayEffectOnCamera(EffectType::CloudExplosionScreen, BEFORE_CAMERA);
    Sound::PlaySound(Sound::EffectSound::BalloonPop, FXManager().SoundsPack());
    // The swap keeps the old picture in the list. With picture A and shapes B, C, taps show B, C,
    // A, then B again. The list must not be empty, or at() throws.
    std::swap(picture->sprite, shapes.at(nextShape));
    nextShape = (nextShape + 1) % shapes.size();
}

}  // namespace HubArea::Decorations
