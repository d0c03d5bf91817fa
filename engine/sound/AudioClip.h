#pragma once

#include "engine/content/Assets.h"
#include "engine/sound/Recording.h"

namespace engine {

/// The samples of a sound as the sound system holds them. May be made on any thread once Sound::Open was
/// called.
struct SoundBuffer {
    explicit SoundBuffer(const Recording& recording);
    SoundBuffer(const SoundBuffer&) = delete;
    ~SoundBuffer();

    SoundFormat format;
    unsigned name = 0;
};

/// A sound or a piece of music. Sounds with one channel can be placed in the world; those with two are always
/// flat. The samples are decoded on a worker, ahead of the scene that names them; a sound that is wanted in
/// the middle of one may be played at once and is heard as soon as they are there.
class AudioClip : public Asset {
public:
    static constexpr std::string_view ENDING = ".ogg";
    static std::shared_ptr<Asset> OpenFile(const std::string& file);

    AudioClip() = default;
    explicit AudioClip(const Recording& recording);

    /// In seconds.
    float Length() const { return static_cast<float>(format.sampleCount) / static_cast<float>(format.rate); }
    /// In samples of one channel.
    int SampleCount() const { return format.sampleCount; }
    int Rate() const { return format.rate; }
    bool IsStereo() const { return format.channels == 2; }

private:
    friend class AudioSource;

    /// None while they are being decoded.
    const SoundBuffer* Samples();

    std::string file;  // empty for one that was made by code
    SoundFormat format;
    std::shared_ptr<const SoundBuffer> samples;
};

}  // namespace engine
