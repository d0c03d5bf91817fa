#pragma once

#include <cstdint>
#include <vector>

#include "engine/content/Assets.h"

namespace engine {

/// Samples as they stand in a sound file: one after the other, those of the channels side by side.
struct Recording {
    int channels = 1;
    int rate = 44100;
    std::vector<int16_t> samples;
};

/// A sound or a piece of music, decoded and kept in memory. Sounds with one channel can be placed in the
/// world; those with two are always flat.
class AudioClip : public Asset {
public:
    static constexpr std::string_view ENDING = ".wav";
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
