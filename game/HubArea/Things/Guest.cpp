/*
 * Plays a skeleton's scene after each random pause without sound, and at once with sound when
 * ShowUp is called.
 */
#include "game/HubArea/Things/Guest.h"

#include "engine/base/Random.h"

namespace HubArea {

void Guest::ShowUp() {
    // The clip belongs to the scene, so it starts only if the scene did.
    if (skeleton->PlayOnce(scene, otherwise)) {
        Sound::PlayClip(sound, Sound::MixerGroup::SFX);
    }
}

engine::Routine Guest::LiveOn() {
    while (true) {
        co_yield engine::Seconds(engine::Random::Between(pause.x, pause.y));
        skeleton->PlayOnce(scene, otherwise);
    }
}

}  // namespace HubArea
