#pragma once

#include "engine/sound/AudioSource.h"

namespace Sound {

using engine::MixerGroup;
using Clip = std::shared_ptr<engine::AudioClip>;

}  // namespace Sound
