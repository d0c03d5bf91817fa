/*
 * Feeds an OpenAL source with short decoded buffers instead of one large one. ReadAhead takes back
 * the buffers that were heard and queues new ones, and AddPiece decodes each of them from where
 * the decoder stands. The list of pieces mirrors the queue of the voice in the same order, which
 * both the unqueuing and Position rely on. Buffers that were heard are filled again.
 */
#include "engine/sound/SoundStream.h"

#include <AL/al.h>

namespace engine {

namespace {

// Together they bridge the longest frame, that in which a scene is made.
constexpr int PIECE_SAMPLES = 8192;
// At 44100 samples a second a piece lasts about 0.19 seconds and a full queue about 3. Two pieces
// in a call let the queue grow while frames are shorter than 0.37 seconds.
constexpr size_t PIECES_AHEAD = 16;
constexpr int PIECES_IN_ONE_FRAME = 2;

}  // namespace

// The decoder reads from the member, as the parameter of the same name has been moved from. The
// member also keeps the bytes alive for it.
SoundStream::SoundStream(std::shared_ptr<const SoundBuffer> sound, unsigned voice, int startPosition)
    : sound(std::move(sound)), voice(voice), decoder(this->sound->ogg), position(startPosition) {
    decoder.Seek(position);
}

SoundStream::~SoundStream() {
    // OpenAL refuses to delete buffers that a source still uses, so the voice has to stop and drop
    // its queue first.
    alSourceStop(voice);
    alSourcei(voice, AL_BUFFER, 0);
    for (const Piece& each : pieces) {
        freeBuffers.push_back(each.buffer);
    }
    alDeleteBuffers(static_cast<ALsizei>(freeBuffers.size()), freeBuffers.data());
}

void SoundStream::ReadAhead(bool isLooping) {
    ForgetHeardPieces();
    for (int i = 0; i < PIECES_IN_ONE_FRAME && pieces.size() < PIECES_AHEAD; ++i) {
        AddPiece(isLooping);
    }
}

bool SoundStream::GoOn(bool isLooping) {
    ReadAhead(isLooping);
    // ReadAhead has removed everything already heard, so the voice starts with the first piece
    // that is new.
    if (!pieces.empty()) {
        alSourcePlay(voice);
    }
    return !pieces.empty();
}

void SoundStream::ForgetHeardPieces() {
    ALint heard = 0;
    alGetSourcei(voice, AL_BUFFERS_PROCESSED, &heard);
    for (; heard > 0; --heard) {
        alSourceUnqueueBuffers(voice, 1, &pieces.front().buffer);
        freeBuffers.push_back(pieces.front().buffer);
        pieces.pop_front();
    }
}

void SoundStream::AddPiece(bool isLooping) {
    const auto& [channels, rate, sampleCount] = sound->format;
    if (position >= sampleCount && isLooping) {
        position = 0;
        decoder.Seek(0);
    }
    // Shared by all streams, so pieces may be added on one thread only. alBufferData copies the
    // samples, which frees the room for the next piece.
    static std::vector<int16_t> samples;
    samples.resize(static_cast<size_t>(PIECE_SAMPLES * channels));
    const size_t count = decoder.Read(samples.data(), samples.size());
    // Marks the end, also when the data breaks off early, so that a looping sound starts over at
    // the next call.
    if (count == 0) {
        position = sampleCount;
        return;
    }
    if (freeBuffers.empty()) {
        alGenBuffers(1, &freeBuffers.emplace_back());
    }
    const unsigned buffer = freeBuffers.back();
    freeBuffers.pop_back();
    alBufferData(buffer, channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                 static_cast<ALsizei>(count * sizeof(int16_t)), rate);
    alSourceQueueBuffers(voice, 1, &buffer);
    pieces.push_back({buffer, position});
    position += static_cast<int>(count) / channels;
}

int SoundStream::Position() const {
    if (pieces.empty()) {
        return position;
    }
    ALint heard = 0;  // since the first piece
    alGetSourcei(voice, AL_SAMPLE_OFFSET, &heard);
    // The queue may reach past the end of a loop: with 100000 samples, a first piece from 90000
    // and 16000 heard since, the sound stands at 6000.
    return (pieces.front().start + heard) % sound->format.sampleCount;
}

}  // namespace engine
