/*
 * Steers a sound through its audio source, which may be gone at any time: the setters then do
 * nothing and still return the object, so calls can be chained. The source and its fade lie
 * together in a shared state. SetFadeInOut takes the volume of that moment as its goal, so
 * SetVolume belongs before it.
 */
#include "game/Sound/CustomizableSound.h"

#include "engine/objects/Transform.h"
#include "game/Utils/AudioPlayerExtensions.h"

namespace Sound {

namespace {

constexpr float SHORTEST_FADE = 0.001f;

}  // namespace

CustomizableSound::CustomizableSound(engine::AudioSource& source) : state(std::make_shared<State>()) {
    state->source = source;
}

bool CustomizableSound::IsPlaying() const {
    return Source() && Source()->IsPlaying();
}

float CustomizableSound::Volume() const {
    return Source() ? Source()->volume : 0;
}

CustomizableSound& CustomizableSound::SetVolume(float volume) {
    if (auto* source = Source()) {
        source->volume = volume;
    }
    return *this;
}

CustomizableSound& CustomizableSound::SetPitch(float pitch) {
    if (auto* source = Source()) {
        source->pitch = pitch;
    }
    return *this;
}

CustomizableSound& CustomizableSound::SetLooping(bool isLooping) {
    if (auto* source = Source()) {
        source->isLooping = isLooping;
    }
    return *this;
}

// Also makes the source spatial, so that the position counts.
CustomizableSound& CustomizableSound::SetPosition(engine::Vec3 position) {
    if (auto* source = Source()) {
        source->isSpatial = true;
        source->GetTransform().SetPosition(position);
    }
    return *this;
}

CustomizableSound& CustomizableSound::SetTimeSamples(int samples) {
    if (auto* source = Source(); source && source->clip) {
        Utils::SetTimeSamples(*source, samples);
    }
    return *this;
}

CustomizableSound& CustomizableSound::SetFadeInOut(float time) {
    auto* source = Source();
    if (time <= SHORTEST_FADE || !source) {
        return *this;
    }
    // An older fade would go on changing the volume beside the new one.
    state->fade.Kill();
    const float volume = std::exchange(source->volume, 0.0f);
    // The callback holds a plain pointer, as a shared one would let it keep the state alive. It
    // looks the source up again, since that may be gone when the fade in ends.
    state->fade = source->TweenVolume(volume, time).OnComplete(state.get(), [self = state.get(), time] {
        if (engine::AudioSource* source = self->source.Get()) {
            const float length = source->clip ? source->clip->Length() : 0;
            // The fade out is to end with the clip: for 10 seconds and a fade of 2, the fade in
            // takes 2, the wait 10 - 2 * 2 = 6 and the fade out the last 2.
            self->fade = source->TweenVolume(0, time).SetDelay(length - 2 * time);
        }
    });
    return *this;
}

void CustomizableSound::Stop() {
    if (auto* source = Source()) {
        state->fade.Kill();
        source->isLooping = false;
        source->Stop();
    }
}

// Stops first, as Stop needs the source that is dropped afterwards. Whoever shares the state loses
// the source too.
void CustomizableSound::Clear() {
    Stop();
    if (state) {
        state->source = nullptr;
    }
}

}  // namespace Sound
