/*
 * Makes the bubble maker blow now and then by itself, and blow a big load on a tap.
 * PlayIdleAnimation starts an endless routine that waits, shoots and waits again;
 * PlayClickAnimation ends it, plays one shot and goes back to the looping idle pose. The routine
 * is not started again there, so the bubbles of its own return only with the next
 * PlayIdleAnimation. The tap effect runs apart from this, on particle systems and tweens that last
 * BLOW_TIME.
 */
#include "game/HubArea/Decorations/BubbleMaker.h"

#include "engine/base/Random.h"
#include "game/Sound/Sounds.h"

namespace HubArea::Decorations {

using engine::Vec3;
using Sound::EffectSound;

namespace {

constexpr float BLOW_TIME = 2.7f;

}  // namespace

// ---- By itself

void BubbleMakerAnimator::PlayIdleAnimation() {
    // Without this a second call would leave two routines shooting in turn on the same animator.
    animationRoutine.Stop();
    spineAnimator->PlayAnimation(BubbleMakerAnimation::Idle, true);
    animationRoutine = StartRoutine(ShootBubbles());
}

void BubbleMakerAnimator::PlayClickAnimation() {
    animationRoutine.Stop();
    spineAnimator->PlayAnimation(BubbleMakerAnimation::ShootBubbles);
    spineAnimator->QueueAnimation(BubbleMakerAnimation::Idle, true);
}

engine::Routine BubbleMakerAnimator::ShootBubbles() {
    constexpr float SOUND_DELAY = 0.5f;
    constexpr float SOUND_VOLUME = 0.65f;
    constexpr float SOUND_FADE_TIME = 1;
    while (true) {
        // The wait comes first, so nothing is blown for at least 6.5 seconds after idling starts.
        co_yield engine::Seconds(engine::Random::Between(6.5f, 12));
        spineAnimator->PlayAnimation(BubbleMakerAnimation::ShootBubbles);
        spineAnimator->QueueAnimation(BubbleMakerAnimation::Idle, true);
        bubblesFX->Play();
        co_yield engine::Seconds(SOUND_DELAY);
        Sound::PlayCustomizableSound(EffectSound::BubbleMaker, soundsPack)
            .SetPosition(GetTransform().Position())
            .SetVolume(SOUND_VOLUME)
            .SetFadeInOut(SOUND_FADE_TIME);
    }
}

// ---- When it is tapped

void BubbleMaker::PlayTapEffect() {
    constexpr float SOUND_FADE_TIME = 2;
    BlowOverCamera();
    BlowFromRing();
    Sound::PlayCustomizableSound(EffectSound::BubbleMaker, FXManager().SoundsPack())
        .SetFadeInOut(SOUND_FADE_TIME);
}

void BubbleMaker::BlowOverCamera() {
    constexpr Vec3 BELOW_VIEW{0, -6, 7};
    constexpr float END_Y = 7.5f;
    engine::ParticleSystem* bubbles =
        FXManager().PlayEffectOnCamera(Effects::EffectType::BubblesOnCamera, BELOW_VIEW);
    // There may be no effect to move; the ring and the sound still play then.
    if (bubbles) {
        bubbles->GetTransform()
            .TweenLocalPosition(1, END_Y, BLOW_TIME)
            .SetEase(engine::Ease::OutQuad)
            .OnComplete(bubbles, &engine::ParticleSystem::Stop);
    }
}

// First towards the viewer, then upwards.
void BubbleMaker::BlowFromRing() {
    constexpr float STARTING_ROTATION = -130;
    constexpr float PARTICLES_TIME = 1.2f;
    bubbleClickAppearFX->Play();
    // The angle grows evenly by 130 / 2.7, about 48 degrees a second, so it is near -72 when Stop
    // is called after 1.2 seconds.
    engine::Tween::Value(this, STARTING_ROTATION, 0, BLOW_TIME,
                         {this,
                          [this](float angle) {
                              bubbleClickAppearFX->emitter.rotation = engine::FromEuler({angle, 0, 0});
                          }})
        .SetEase(engine::Ease::Linear);
    engine::Tween::Call(this, PARTICLES_TIME, [this] { bubbleClickAppearFX->Stop(); });
}

}  // namespace HubArea::Decorations
