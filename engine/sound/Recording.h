#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

/// How long a sound is, and how it is stored.
struct SoundFormat {
    int channels = 1;
    int rate = 44100;
    int sampleCount = 0;  // of one channel

    /// Of an Ogg Vorbis file of the content, without decoding it. Throws when it is missing or wrong.
    static SoundFormat Read(const std::string& file);
};

/// Sound as plain samples: one after the other, those of the channels side by side.
struct Recording {
    int channels = 1;
    int rate = 44100;
    std::vector<int16_t> samples;

    SoundFormat Format() const { return {channels, rate, static_cast<int>(samples.size()) / channels}; }

    /// Decodes an Ogg Vorbis file of the content. Throws when it is missing or wrong. May run on any thread.
    static Recording Read(const std::string& file);
};

}  // namespace engine
