#pragma once

#include <algorithm>
#include <cstddef>
#include <vector>

namespace SoundMaker {

constexpr int SAMPLE_RATE = 44100;

/// What changes slowly, such as pitch and filters, is worked out once for so many samples.
constexpr size_t STEP = 16;

/// Sound on one side, from sample to sample. 1 is the loudest that a file can hold.
using Samples = std::vector<double>;

/// Sound for both ears.
struct Stereo {
    Samples left;
    Samples right;
};

constexpr size_t ToSamples(double seconds) {
    return seconds <= 0 ? 0 : static_cast<size_t>(seconds * SAMPLE_RATE + 0.5);
}

constexpr double ToSeconds(size_t samples) {
    return static_cast<double>(samples) / SAMPLE_RATE;
}

/// Mixes one sound into another from the given sample on, and makes it longer where needed.
inline void Add(Samples& sum, const Samples& samples, double gain, size_t start = 0) {
    sum.resize(std::max(sum.size(), start + samples.size()));
    for (size_t i = 0; i < samples.size(); ++i) {
        sum[start + i] += gain * samples[i];
    }
}

}  // namespace SoundMaker
