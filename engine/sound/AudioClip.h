#pragma once

#include <cstdint>
#include <vector>

#include "engine/content/Assets.h"

namespace engine {

/// Sound as plain samples: one after the other, those of the channels side by side.
struct Recording {
    int channels = 1;
    int rate = 44100;
    std::vector<int16_t> samples;

    /// Decodes an Ogg Vorbis file of the content. Throws when it is missing or wrong. May run on any thread.
    static Recording Read(const std::string& file);
};

/// A sound or a piece of music, decoded and kept in memory. Sounds with one channel can be placed in the
/// world; those with two are always flat. May be made on any thread once Sound::Open was called.
class AudioClip : public Asset {
public:
    static constexpr std::string_view ENDING = ".ogg";
    static std::shared_ptr<Asset> OpenFile(const std::string& file);

    explicit AudioClip(const Recording& recording);
    ~AudioClip() override;

    /// In seconds.
    float Length() const { return static_cast<float>(sampleCount) / static_cast<float>(rate); }
    /// In samples of one channel.
    int SampleCount() const { return sampleCount; }
    int Rate() const { return rate; }
    bool IsStereo() const { return isStereo; }

private:
    friend class AudioSource;

    int sampleCount;
    int rate;
    bool isStereo;
    unsigned buffer = 0;
};

}  // namespace engine
