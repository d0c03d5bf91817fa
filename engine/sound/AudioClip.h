#pragma once

#include "engine/content/Assets.h"
#include "engine/sound/Recording.h"

namespace engine {

/// What a sound is played from: its samples, as the sound system holds them, or for music and other long
/// sounds only their file, which is decoded while it is heard. May be made on any thread once Sound::Open was
/// called.
struct SoundBuffer {
    explicit SoundBuffer(const Recording& recording);
    SoundBuffer(SoundFormat format, std::string ogg) : format(format), ogg(std::move(ogg)) {}
    SoundBuffer(const SoundBuffer&) = delete;
    ~SoundBuffer();

    /// Reads a file of the content. Throws when it is missing or wrong.
    static std::shared_ptr<const SoundBuffer> Read(const std::string& file);

    SoundFormat format;
    unsigned name = 0;  // of the samples; 0 for a long sound
    std::string ogg;    // the file of a long sound
};

/// A sound or a piece of music. Sounds with one channel can be placed in the world; those with two are always
/// flat. It is read on a worker, ahead of the scene that names it; a sound that is wanted in the middle of
/// one may be played at once and is heard as soon as it is there.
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
    size_t MemoryUse() const override;

private:
    friend class AudioSource;

    /// None while they are being read.
    const SoundBuffer* Samples();

    std::string file;  // empty for one that was made by code
    SoundFormat format;
    std::shared_ptr<const SoundBuffer> samples;
};

}  // namespace engine
