#pragma once

#include <vorbis/vorbisfile.h>

#include "engine/sound/Recording.h"

namespace engine {

/// Turns the bytes of an Ogg Vorbis file into samples, piece by piece. They must outlive it.
class Decoder {
public:
    explicit Decoder(const std::string& bytes);
    Decoder(const Decoder&) = delete;
    ~Decoder();

    /// False for what is no such sound.
    bool IsOpen() const { return isOpen; }
    SoundFormat Format();

    /// Goes on from this sample of each channel.
    void Seek(int sample);
    /// Fills the room with the next samples as far as there are some, and tells how many it took. 0 at the
    /// end and when the rest is broken.
    size_t Read(int16_t* to, size_t room);

private:
    OggVorbis_File file{};
    bool isOpen = false;
};

}  // namespace engine
