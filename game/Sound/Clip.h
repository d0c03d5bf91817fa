#pragma once

#include "engine/sound/AudioSource.h"

namespace Sound {

using engine::MixerGroup;
using Clip = engine::AssetRef<engine::AudioClip>;

}  // namespace Sound
