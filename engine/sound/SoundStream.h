#pragma once

#include <deque>

#include "engine/sound/AudioClip.h"
#include "engine/sound/Decoder.h"

namespace engine {

/// Plays a long sound on a voice of the sound system: decodes it a little ahead of what is heard. AudioSource
/// makes one for each time that such a sound plays.
class SoundStream {
public:
    SoundStream(std::shared_ptr<const SoundBuffer> sound, unsigned voice, int startPosition);
    SoundStream(const SoundStream&) = delete;
    ~SoundStream();

    /// Decodes what is needed next. Called in every frame, and once before the voice begins.
    void ReadAhead(bool isLooping);
    /// For a voice that has fallen silent: begins it again when it only waited for more. False at the end.
    bool GoOn(bool isLooping);

    int Position() const;

private:
    struct Piece {
        unsigned buffer;
        int start;  // its first sample of each channel
    };

    void ForgetHeardPieces();
    void AddPiece(bool isLooping);

    std::shared_ptr<const SoundBuffer> sound;
    unsigned voice;
    Decoder decoder;
    int position;              // of the next sample to decode
    std::deque<Piece> pieces;  // that wait on the voice, the one that is heard first
    std::vector<unsigned> freeBuffers;
};

}  // namespace engine
