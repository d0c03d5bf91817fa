/*
 * Turns sound files into something playable: short ones are decoded into an OpenAL buffer, long
 * ones keep their encoded bytes and have the buffer name 0. A clip knows its format from the
 * start, but may get its samples later, from the preload, when Samples is asked again.
 */
#include "engine/sound/AudioClip.h"

#include <AL/al.h>

#include "engine/content/Preload.h"
#include "engine/files/ContentFiles.h"
#include "engine/sound/Sound.h"

namespace engine {

SoundBuffer::SoundBuffer(const Recording& recording) : format(recording.Format()) {
    Sound::Open();
    Sound::WhileOpen([&] {
        alGenBuffers(1, &name);
        alBufferData(name, format.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16,
                     recording.samples.data(),
                     static_cast<ALsizei>(recording.samples.size() * sizeof(int16_t)), format.rate);
    });
}

SoundBuffer::~SoundBuffer() {
    if (name) {
        Sound::WhileOpen([&] { alDeleteBuffers(1, &name); });
    }
}

std::shared_ptr<const SoundBuffer> SoundBuffer::Read(const std::string& file) {
    constexpr int LONG_SECONDS = 10;
    const SoundFormat format = SoundFormat::Read(file);
    // At 44100 samples a second, 441000 of them are still decoded as a whole; one more makes it a
    // long sound.
    if (format.sampleCount > LONG_SECONDS * format.rate) {
        return std::make_shared<SoundBuffer>(format, ContentFiles::Read(file).value());
    }
    return std::make_shared<SoundBuffer>(Recording::Read(file));
}

std::shared_ptr<Asset> AudioClip::OpenFile(const std::string& file) {
    auto clip = std::make_shared<AudioClip>();
    clip->file = file;
    // While the samples aren't there, the format is read from the file itself, so that length and
    // rate can be asked for at once.
    clip->format = clip->Samples() ? clip->samples->format : SoundFormat::Read(file);
    return clip;
}

AudioClip::AudioClip(const Recording& recording)
    : format(recording.Format()), samples(std::make_shared<SoundBuffer>(recording)) {}

size_t AudioClip::MemoryUse() const {
    const bool isDecoded = samples && samples->name;
    // One second in stereo at 44100 takes 44100 * 2 * 2 = 176400 bytes.
    return isDecoded ? static_cast<size_t>(format.sampleCount * format.channels) * sizeof(int16_t)
           : samples ? samples->ogg.size()
                     : 0;
}

const SoundBuffer* AudioClip::Samples() {
    // A clip made by code has its samples already and never gets to its empty file name here.
    if (!samples && Preload::IsReady(file)) {
        samples = std::static_pointer_cast<const SoundBuffer>(Preload::Take(file));
        // The preload was ready but had nothing to give, so the file is read within this call.
        if (!samples) {
            samples = SoundBuffer::Read(file);  // throws with what is wrong
        }
    }
    return samples.get();
}

}  // namespace engine
