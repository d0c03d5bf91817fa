#pragma once

#include "engine/sound/AudioSource.h"

namespace Utils {

/// Moves a source to a position in its clip. Beyond the end it counts on from the beginning.
inline void SetTimeSamples(engine::AudioSource& source, int samples) {
    const int length = source.clip ? source.clip->SampleCount() : 0;
    source.SetSamplePosition(length > 0 ? samples % length : samples);
}

}  // namespace Utils
