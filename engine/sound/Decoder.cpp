/*
 * Lets the vorbisfile library read an Ogg Vorbis file that lies in memory and hands out 16-bit
 * samples, those of the channels interleaved. IsOpen has to be asked first, since the other
 * methods use the file without checking. Each Read goes on where the last Read or Seek left off.
 */
#include "engine/sound/Decoder.h"

#include <bit>
#include <cstdio>

namespace engine {

Decoder::Decoder(const std::string& bytes) {
    // Opened for reading only, whatever the type of the pointer says.
    FILE* stream = bytes.empty() ? nullptr : fmemopen(const_cast<char*>(bytes.data()), bytes.size(), "rb");
    // ov_open takes over the stream only when it succeeds; from then on ov_clear closes it.
    isOpen = stream && ov_open(stream, &file, nullptr, 0) == 0;
    if (stream && !isOpen) {
        fclose(stream);
    }
}

Decoder::~Decoder() {
    if (isOpen) {
        ov_clear(&file);
    }
}

SoundFormat Decoder::Format() {
    const vorbis_info& info = *ov_info(&file, -1);
    return {info.channels, static_cast<int>(info.rate), static_cast<int>(ov_pcm_total(&file, -1))};
}

void Decoder::Seek(int sample) {
    ov_pcm_seek(&file, sample);
}

size_t Decoder::Read(int16_t* to, size_t room) {
    constexpr int IS_BIG_ENDIAN = std::endian::native == std::endian::big;
    size_t count = 0;
    // One ov_read gives at most one decoded packet, so a large room takes many calls.
    while (count < room) {
        int section = 0;
        const long bytes = ov_read(&file, reinterpret_cast<char*>(to + count),
                                   static_cast<int>((room - count) * sizeof(int16_t)), IS_BIG_ENDIAN,
                                   sizeof(int16_t), 1, &section);
        if (bytes <= 0) {
            break;
        }
        count += static_cast<size_t>(bytes) / sizeof(int16_t);
    }
    return count;
}

}  // namespace engine
