/*
 * Reads sounds of the content through a Decoder, either just their format or all their samples.
 * Both ways run through the template Decode, which loads the file, checks it and makes the call
 * while the bytes and the decoder still live. Failures are thrown as a runtime_error that begins
 * with the file's name.
 */
#include "engine/sound/Recording.h"

#include <stdexcept>

#include "engine/files/ContentFiles.h"
#include "engine/sound/Decoder.h"

namespace engine {

namespace {

// Opens the decoder and gives it to the call.
template <class Call>
auto Decode(const std::string& file, Call&& call) {
    const std::optional<std::string> bytes = ContentFiles::Read(file);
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
        // Read stops early at damaged data, so fewer samples than the format announced mean a
        // broken file.
        if (decoder.Read(recording.samples.data(), recording.samples.size()) < recording.samples.size()) {
            throw std::runtime_error(file + ": the sound is broken");
        }
        return recording;
    });
}

}  // namespace engine
