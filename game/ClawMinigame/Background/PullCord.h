#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/sound/AudioSource.h"
#include "game/ClawMinigame/Background/PrizeCurtain.h"
#include "game/Sound/Data/CharacterSounds.h"
#include "game/Sound/Data/ClawGameSound.h"
#include "game/Sound/Data/HubUISound.h"

namespace ClawMinigame {

/// Where a new filling comes from: somebody comes down on a cord and pulls it until prizes bury the whole
/// picture. It hangs among them while the scene is loaded anew, greets the full machine and goes up again.
/// The game manager only tells it when to begin.
class PullCord : public engine::Component {
public:
    void Pull();

    FIELDS(PullCord, engine::Component, puller, curtain, voice, soundsPack, hubSoundsPack,
           characterSoundsPack)

private:
    void FollowPuller(const std::string& event);
    void Speak(Sound::CharacterSounds sound);
    void Pour();
    void GoUp();

    engine::Ref<engine::SkeletonGraphic> puller;
    engine::Ref<PrizeCurtain> curtain;
    engine::Ref<engine::AudioSource> voice;  // is heard while all other effects fade
    engine::AssetRef<Sound::ClawGameSoundsPackData> soundsPack;
    engine::AssetRef<Sound::HubUISoundsPackData> hubSoundsPack;
    engine::AssetRef<Sound::CharacterSoundsPackData> characterSoundsPack;
};

}  // namespace ClawMinigame
