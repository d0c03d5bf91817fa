/*
 * Plays one looping sound whose pitch and volume follow a smoothed speed. Start revives a loop
 * that is still fading, and FadeOut leads the speed to 0 through Update, then stops it.
 */
#include "game/ClawMinigame/Claws/ClawMoveSound.h"

#include "engine/base/Time.h"
#include "game/Sound/Sounds.h"

namespace ClawMinigame {

void ClawMoveSound::Start(const engine::AssetRef<Sound::ClawSoundsPackData>& soundsPack) {
    fade.Kill();
    if (!sound.IsPlaying()) {
        sound = Sound::PlayCustomizableSound(Sound::ClawSound::ClawMove, soundsPack);
        sound.SetLooping(true);
    }
    Update(0);
}

void ClawMoveSound::Update(float speed) {
    constexpr float SMOOTH_TIME = 0.07f;
    if (!sound.IsPlaying()) {
        return;
    }
    // Starts from 0 at each call; only smoothedSpeed lasts between frames.
    float velocity = 0;
    smoothedSpeed = engine::SmoothDamp(smoothedSpeed, speed, velocity, SMOOTH_TIME,
                                       std::numeric_limits<float>::infinity(), engine::Time::Delta());
    // A steady speed of 0.4 gives pitch 0.8 and volume 0.26.
    sound.SetPitch(smoothedSpeed * 0.5f + 0.6f).SetVolume(smoothedSpeed * 0.65f);
}

void ClawMoveSound::FadeOut() {
    constexpr float FADE_TIME = 1;
    fade.Kill();
    fade = engine::Tween::Value(this, smoothedSpeed, 0, FADE_TIME, {this, &ClawMoveSound::Update});
    fade.SetEase(engine::Ease::OutCirc).OnComplete(this, [this] { sound.Stop(); });
}

}  // namespace ClawMinigame
