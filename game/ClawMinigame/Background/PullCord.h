#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Sound/Data/ClawGameSound.h"
#include "game/Sound/Data/HubUISound.h"

namespace ClawMinigame {

/// Where a new filling comes from: somebody comes down on a cord and pulls it until prizes pour down before
/// the whole machine. They are still falling when it is seen again. The game manager tells it when.
class PullCord : public engine::Component {
public:
    void Pull();
    void Pour();

    FIELDS(PullCord, engine::Component, puller, prizes, soundsPack, hubSoundsPack)

private:
    engine::Ref<engine::SkeletonRenderer> puller;
    engine::Ref<engine::ParticleSystem> prizes;
    engine::AssetRef<Sound::ClawGameSoundsPackData> soundsPack;
    engine::AssetRef<Sound::HubUISoundsPackData> hubSoundsPack;
};

}  // namespace ClawMinigame
