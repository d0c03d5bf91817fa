#include "game/ClawMinigame/Background/PullCord.h"

#include "game/Sound/Sounds.h"

namespace ClawMinigame {

void PullCord::Pull() {
    puller->Owner().SetActive(true);
    puller->Play("Pulls")->Reached.Subscribe(this, [this](const std::string& event) {
        if (event == "strains") {
            Sound::PlaySound(Sound::HubUISound::DrumRoll, hubSoundsPack);
        } else if (event == "pours") {
            Sound::PlaySound(Sound::ClawGameSound::ItemsRefill, soundsPack);
            Pour();
        }
    });
}

void PullCord::Pour() {
    prizes->Play();
}

}  // namespace ClawMinigame
