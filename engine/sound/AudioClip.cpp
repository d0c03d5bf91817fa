#include "engine/sound/AudioClip.h"

#include <AL/al.h>

#include "engine/content/Preload.h"
#include "engine/sound/Sound.h"

namespace engine {

std::shared_ptr<Asset> AudioClip::OpenFile(const std::string& file) {
    const auto clip = std::static_pointer_cast<AudioClip>(Preload::Take(file));
    return clip ? clip : std::make_shared<AudioClip>(Recording::Read(file));  // throws with what is wrong
}

AudioClip::AudioClip(const Recording& recording)
    : sampleCount(static_cast<int>(recording.samples.size()) / recording.channels),
      rate(recording.rate),
      isStereo(recording.channels == 2) {
    Sound::Open();
    alGenBuffers(1, &buffer);
    alBufferData(buffer, isStereo ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, recording.samples.data(),
                 static_cast<ALsizei>(recording.samples.size() * sizeof(int16_t)), recording.rate);
}

AudioClip::~AudioClip() {
    alDeleteBuffers(1, &buffer);
}

}  // namespace engine
