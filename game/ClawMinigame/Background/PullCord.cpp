/*
 * Plays the refilling as a chain of events. Pull starts the puller's animations, whose events
 * reach FollowPuller and set off sounds, laughter, the sneeze and the pouring. Pour closes the
 * curtain, and the curtain's Opened event sends the puller up and ends the whole object.
 */
#include "game/ClawMinigame/Background/PullCord.h"

#include "game/Sound/Sounds.h"

namespace ClawMinigame {

void PullCord::Pull() {
    puller->Owner().SetActive(true);
    puller->Play("Pulls")->Reached.Subscribe(this, &PullCord::FollowPuller);
    // The queued animation has a Reached event of its own, so it is subscribed to separately.
    puller->Animations()
        .Queue(0, puller->Data()->FindAnimation("Waits"), true)
        ->Reached.Subscribe(this, &PullCord::FollowPuller);
}

void PullCord::FollowPuller(const std::string& event) {
    if (event == "strains") {
        Sound::PlaySound(Sound::HubUISound::DrumRoll, hubSoundsPack);
    } else if (event == "pours") {
        Pour();
    } else if (event == "isHit") {
        curtain->Laugh();
        Speak(Sound::CharacterSounds::PanHit);
    } else if (event == "sneezes") {
        curtain->BlowApart(puller->GetRect().AnchoredPosition().x);
        Speak(Sound::CharacterSounds::Sneeze);
    }
}

void PullCord::Speak(Sound::CharacterSounds sound) {
    if (engine::Sound::Gain(Sound::MixerGroup::UI) > 0) {
        voice->clip = Sound::PickClip(sound, characterSoundsPack);
        voice->Play();
    }
}

void PullCord::Pour() {
    Sound::PlaySound(Sound::ClawGameSound::ItemsRefill, soundsPack);
    Owner().KeepAcrossScenes();  // the machine that is filled is the next one
    curtain->Close();
    // Close does not raise Opened itself, a later Update of the curtain does, so nothing is missed
    // by subscribing after it.
    curtain->Opened.Subscribe(this, &PullCord::GoUp);
}

void PullCord::GoUp() {
    // The delay is the length of the animation just started, so the puller is gone only after it
    // has played.
    Owner().Destroy(puller->Play("GoesUp")->Length());
}

}  // namespace ClawMinigame
