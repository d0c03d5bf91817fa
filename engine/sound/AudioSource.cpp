#include "engine/sound/AudioSource.h"

#include <AL/al.h>
#include <AL/alext.h>

#include "engine/objects/Transform.h"
#include "engine/sound/SoundStream.h"

namespace engine {

namespace {

/// A voice of the sound system that is in use, with the clip that it needs until it is silent.
struct Voice {
    ALuint name = 0;
    Ref<AudioSource> source;  // none while it falls silent
    AssetRef<AudioClip> clip;
    std::unique_ptr<SoundStream> stream;  // of a long sound
    bool isAtStart = true;                // hasn't been mixed yet
    int framesInSilence = 0;
};

std::vector<Voice> usedVoices;
std::vector<ALuint> unusedVoices;
std::vector<Ref<AudioSource>> dueSources;  // whose samples are still being decoded

// None when the sound system has no further one.
ALuint TakeVoice() {
    ALuint voice = 0;
    if (unusedVoices.empty()) {
        alGenSources(1, &voice);  // leaves the number alone when it fails
        return voice;
    }
    voice = unusedVoices.back();
    unusedVoices.pop_back();
    return voice;
}

Voice& FindVoice(ALuint name) {
    return *std::ranges::find(usedVoices, name, &Voice::name);
}

/// For a voice that its source no longer needs. It goes on until it can't be heard, since a wave that breaks
/// off clicks.
void LetFade(ALuint& voice) {
    FindVoice(std::exchange(voice, 0)).source = nullptr;
}

void GiveBack(ALuint voice) {
    alSourceStop(voice);
    alSourcei(voice, AL_BUFFER, 0);
    // Only now: samples can't be deleted while a voice has them.
    std::erase_if(usedVoices, [voice](const Voice& each) { return each.name == voice; });
    unusedVoices.push_back(voice);
}

}  // namespace

void AudioSource::Play() {
    const int start = startPosition;
    Stop();
    if (clip && IsEnabled() && Owner().IsActive()) {
        playing = clip;
        startPosition = start;
        Begin();
    }
}

void AudioSource::Begin() {
    AssetRef<AudioClip> wanted = std::exchange(playing, nullptr);
    const SoundBuffer* samples = wanted->Samples();  // throws when they are broken
    playing = std::move(wanted);
    if (!samples) {
        dueSources.push_back(this);
        return;
    }
    voice = TakeVoice();
    if (!voice) {
        LogWarning("{} is not heard: too many sounds play at once", playing->Path());
        return Stop();
    }
    usedVoices.push_back({voice, this, playing, nullptr});
    alSourcei(voice, AL_DIRECT_CHANNELS_SOFT, playing->IsStereo());
    if (samples->name) {
        alSourcei(voice, AL_BUFFER, static_cast<ALint>(samples->name));
        alSourcei(voice, AL_SAMPLE_OFFSET, startPosition);
    } else {
        usedVoices.back().stream = std::make_unique<SoundStream>(playing->samples, voice, startPosition);
        usedVoices.back().stream->ReadAhead(isLooping);
    }
    Send();
    alSourcePlay(voice);
}

void AudioSource::Stop() {
    startPosition = 0;
    playing = nullptr;
    if (voice) {
        LetFade(voice);
    }
}

int AudioSource::SamplePosition() const {
    ALint position = startPosition;
    if (const SoundStream* stream = voice ? FindVoice(voice).stream.get() : nullptr) {
        return stream->Position();
    }
    if (voice) {
        alGetSourcei(voice, AL_SAMPLE_OFFSET, &position);
    }
    return position;
}

void AudioSource::SetSamplePosition(int position) {
    const AudioClip* current = playing ? playing.get() : clip.get();
    const int last = current ? std::max(0, current->SampleCount() - 1) : 0;
    startPosition = std::clamp(position, 0, last);
    if (voice) {
        LetFade(voice);
        Begin();
    }
}

float AudioSource::Time() const {
    const AudioClip* current = playing ? playing.get() : clip.get();
    return current ? static_cast<float>(SamplePosition()) / static_cast<float>(current->Rate()) : 0;
}

void AudioSource::SetTime(float seconds) {
    const AudioClip* current = playing ? playing.get() : clip.get();
    SetSamplePosition(current ? static_cast<int>(seconds * static_cast<float>(current->Rate())) : 0);
}

Tween AudioSource::TweenVolume(float to, float duration) {
    return Tween::To(
        this, [this] { return volume; }, [this](float value) { volume = value; }, to, duration);
}

void AudioSource::OnEnabled() {
    if (isPlayingAtOnce) {
        Play();
    }
}

void AudioSource::OnDisabled() {
    Stop();
}

void AudioSource::Send() const {
    const Vec3 place = isSpatial ? GetTransform().Position() : Vec3(0);
    const float share = playing->IsStereo() ? Sound::MONO_SHARE : 1;
    alSourcef(voice, AL_GAIN, std::max(0.0f, volume) * Sound::Gain(group) * share);
    alSourcef(voice, AL_PITCH, std::max(0.01f, pitch));
    alSourcei(voice, AL_LOOPING, isLooping && playing->samples->name);  // a stream repeats by itself
    alSourcei(voice, AL_SOURCE_RELATIVE, !isSpatial);
    alSourcei(voice, AL_SOURCE_SPATIALIZE_SOFT, isSpatial);
    alSource3f(voice, AL_POSITION, place.x, place.y, -place.z);
    alSourcef(voice, AL_REFERENCE_DISTANCE, fullDistance);
    alSourcef(voice, AL_MAX_DISTANCE, silentDistance);
}

void AudioSource::SendSettings() {
    for (const Ref<AudioSource>& each : std::exchange(dueSources, {})) {
        if (each && each->playing && !each->voice) {
            Guard([&] { each->Begin(); }, *each);
        }
    }
    for (Voice& each : usedVoices) {
        if (!each.source) {
            alSourcef(each.name, AL_GAIN, 0);
            continue;
        }
        each.source->Send();
        // What begins in the middle of a wave fades in. So do all loops: their end rings on over their
        // beginning.
        const int start = each.source->startPosition;
        each.isAtStart = each.isAtStart && each.source->SamplePosition() == start;
        if (each.isAtStart && (start > 0 || each.source->isLooping)) {
            alSourcef(each.name, AL_GAIN, 0);
        }
        if (each.stream) {
            each.stream->ReadAhead(each.source->isLooping);
        }
    }
}

void AudioSource::ReleaseEnded() {
    // A voice fades when the sound system next mixes, which for the speakers it does less often than once a
    // frame.
    constexpr int FRAMES_TO_FADE = 4;
    for (size_t i = usedVoices.size(); i-- > 0;) {
        auto& [name, source, clip, stream, isAtStart, framesInSilence] = usedVoices[i];
        ALint state = AL_PLAYING;
        alGetSourcei(name, AL_SOURCE_STATE, &state);
        const bool hasEnded = state == AL_STOPPED;
        if (source && hasEnded && (!stream || !stream->GoOn(source->isLooping))) {
            source->Stop();
        }
        if (!source && (hasEnded || ++framesInSilence == FRAMES_TO_FADE)) {
            GiveBack(name);
        }
    }
}

}  // namespace engine
