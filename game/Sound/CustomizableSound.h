#pragma once

#include <memory>

#include "engine/sound/AudioSource.h"

namespace Sound {

/// A sound that is shaped while it plays: louder, higher, from elsewhere. The handle may be kept as long as
/// one likes; once the sound has ended, or when there was none, it does nothing. All setters give the handle
/// back.
class CustomizableSound {
public:
    CustomizableSound() = default;
    explicit CustomizableSound(engine::AudioSource& source);

    bool IsPlaying() const;
    float Volume() const;

    CustomizableSound& SetVolume(float volume);
    CustomizableSound& SetPitch(float pitch);
    CustomizableSound& SetLooping(bool isLooping);
    /// From now on it is heard from this place in the world.
    CustomizableSound& SetPosition(engine::Vec3 position);
    /// Where it stands in its clip; beyond the end it counts on from the beginning.
    CustomizableSound& SetTimeSamples(int samples);
    /// Rises from silence to its present volume, and falls silent again before the clip ends, each over this
    /// time.
    CustomizableSound& SetFadeInOut(float time);

    void Stop();
    /// Stops it and takes its source away from every copy of the handle.
    void Clear();

private:
    struct State : engine::Tracked {
        engine::Ref<engine::AudioSource> source;
        engine::Tween fade;
    };

    engine::AudioSource* Source() const { return state ? state->source.Get() : nullptr; }

    std::shared_ptr<State> state;
};

}  // namespace Sound
