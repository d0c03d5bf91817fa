#include "engine/sound/Recording.h"

#include <vorbis/vorbisfile.h>

#include <bit>

#include "engine/files/ContentFiles.h"

namespace engine {

namespace {

/// The decoder on a file in memory.
class Decoder {
public:
    explicit Decoder(std::string& bytes) {
        FILE* stream = bytes.empty() ? nullptr : fmemopen(bytes.data(), bytes.size(), "rb");
        isOpen = stream && ov_open(stream, &file, nullptr, 0) == 0;
        if (stream && !isOpen) {
            fclose(stream);
        }
    }
    Decoder(const Decoder&) = delete;
    ~Decoder() {
        if (isOpen) {
            ov_clear(&file);
        }
    }

    bool IsOpen() const { return isOpen; }

    SoundFormat Format() {
        const vorbis_info& info = *ov_info(&file, -1);
        return {info.channels, static_cast<int>(info.rate), static_cast<int>(ov_pcm_total(&file, -1))};
    }

    /// Gives how many bytes it has filled; 0 at the end, less for a broken file.
    long Read(char* to, size_t size) {
        constexpr int IS_BIG_ENDIAN = std::endian::native == std::endian::big;
        int section = 0;
        return ov_read(&file, to, static_cast<int>(size), IS_BIG_ENDIAN, sizeof(int16_t), 1, &section);
    }

private:
    OggVorbis_File file{};
    bool isOpen = false;
};

// Opens the decoder and gives it to the call.
template <class Call>
auto Decode(const std::string& file, Call&& call) {
    std::optional<std::string> bytes = ContentFiles::Read(file);
    if (!bytes) {
        throw std::runtime_error(file + ": there is no such sound");
    }
    Decoder decoder(*bytes);
    if (!decoder.IsOpen() || decoder.Format().channels > 2) {
        throw std::runtime_error(file + ": this is not an Ogg Vorbis sound with one or two channels");
    }
    return call(decoder);
}

}  // namespace

SoundFormat SoundFormat::Read(const std::string& file) {
    return Decode(file, [](Decoder& decoder) { return decoder.Format(); });
}

Recording Recording::Read(const std::string& file) {
    return Decode(file, [&](Decoder& decoder) {
        const auto [channels, rate, sampleCount] = decoder.Format();
        Recording recording{channels, rate, {}};
        recording.samples.resize(static_cast<size_t>(sampleCount * channels));
        char* to = reinterpret_cast<char*>(recording.samples.data());
        char* const end = to + recording.samples.size() * sizeof(int16_t);
        while (to < end) {
            const long count = decoder.Read(to, static_cast<size_t>(end - to));
            if (count <= 0) {
                throw std::runtime_error(file + ": the sound is broken");
            }
            to += count;
        }
        return recording;
    });
}

}  // namespace engine
