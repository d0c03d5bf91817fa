/*
 * Builds a whole WAV file in memory, header first and samples after it, and writes it in one go.
 * The sizes in the header are worked out beforehand from the length of the left side.
 */
#include "tools/soundmaker/WaveFile.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <fstream>
#include <stdexcept>

namespace SoundMaker {

namespace {

/// Lowest byte first, as the format wants it on every machine.
void Append(std::string& bytes, uint32_t value, int count) {
    for (int i = 0; i < count; ++i) {
        bytes.push_back(static_cast<char>(value >> (8 * i) & 0xff));
    }
}

void AppendSample(std::string& bytes, double sample) {
    // Half volume, 0.5, becomes 16384 and is stored as the bytes 00 40. Clamping keeps louder
    // samples from wrapping round to the opposite sign.
    const long value = std::lround(std::clamp(sample, -1.0, 1.0) * INT16_MAX);
    Append(bytes, static_cast<uint32_t>(value), 2);
}

}  // namespace

void WriteWaveFile(const std::string& file, const Stereo& sound, bool isStereo) {
    constexpr uint32_t HEADER_BYTES = 36;
    const uint32_t sides = isStereo ? 2 : 1;
    const uint32_t dataBytes = static_cast<uint32_t>(sound.left.size()) * sides * 2;
    std::string bytes = "RIFF";
    // Counts everything after this field: 4 bytes for "WAVE", 24 for the format chunk and 8 for
    // the head of the data chunk, then the samples.
    Append(bytes, HEADER_BYTES + dataBytes, 4);
    bytes += "WAVEfmt ";
    Append(bytes, 16, 4);
    Append(bytes, 1, 2);
    Append(bytes, sides, 2);
    Append(bytes, SAMPLE_RATE, 4);
    Append(bytes, SAMPLE_RATE * sides * 2, 4);
    Append(bytes, sides * 2, 2);
    Append(bytes, 16, 2);
    bytes += "data";
    Append(bytes, dataBytes, 4);
    for (size_t i = 0; i < sound.left.size(); ++i) {
        // Sides alternate sample by sample, left first, so right must be as long as left.
        AppendSample(bytes, sound.left[i]);
        if (isStereo) {
            AppendSample(bytes, sound.right[i]);
        }
    }
    std::ofstream stream(file, std::ios::binary);
    stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    stream.close();
    if (!stream) {
        throw std::runtime_error(file + ": the file can't be written");
    }
}

}  // namespace SoundMaker
