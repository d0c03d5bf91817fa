/*
 * Runs a sound manager copied from the game's content through simulated frames, and checks what it
 * does to the mixer levels and to the audio sources among its children. The fixture registers the
 * types before it opens the template. Tests then call the manager, let time pass with
 * RunSeconds(), and look at the sources through Playing() or Track(). Fades and clips advance with
 * the frames that are run, so the length of each wait decides what has ended by the next check.
 */
#include <gmock/gmock.h>

#include "engine/app/Frame.h"
#include "engine/base/Time.h"
#include "engine/sound/Sound.h"
#include "game/Sound/Data/Soundtracks.h"
#include "game/Sound/Data/UISounds.h"
#include "game/Sound/Sounds.h"
#include "game/Sound/Types.h"

using engine::MixerGroup;
using engine::Sound::Level;
using Sound::Clip;
using Sound::UISounds;
using testing::HasSubstr;

namespace {

struct SoundManagerTest : testing::Test {
    Sound::SoundManager* manager = nullptr;
    std::string log;

    SoundManagerTest() {
        engine::Sound::Register();
        Sound::RegisterTypes();
        engine::LogWritten().Subscribe(engine::FOREVER,
                                       [this](const engine::LogLine& line) { log += line.text + "\n"; });
        manager =
            &engine::Assets::Open<engine::Template>("data/sounds/SoundManager")->Copy<Sound::SoundManager>();
        manager->InitSoundLevels(true, true);
    }

    static Clip MakeClip(float seconds) {
        // The cast drops a fraction of a sample. Each call makes a new clip, so a test that plays
        // one clip twice must keep it in a variable.
        const auto count = static_cast<size_t>(seconds * engine::Sound::RATE);
        return std::make_shared<engine::AudioClip>(
            engine::Recording{1, engine::Sound::RATE, std::vector<int16_t>(count, 9000)});
    }

    static void RunSeconds(float seconds) {
        // Rounding to the nearest step keeps a quotient just under a whole number from losing a
        // frame. Less than half a step runs none.
        for (long left = std::lround(seconds / engine::Time::STEP); left > 0; --left) {
            engine::Frame::Run(engine::Time::STEP);
        }
    }

    std::vector<engine::AudioSource*> Playing() const {
        auto sources = manager->Owner().GetAllInChildren<engine::AudioSource>();
        // Sources that have stopped stay among the children, so they are filtered out here. The
        // list is a snapshot: call again after running frames.
        std::erase_if(sources, [](const engine::AudioSource* each) { return !each->IsPlaying(); });
        return sources;
    }

    engine::AudioSource& Track(const char* name) const {
        // The name must be that of a child with an audio source, since both results are used at
        // once.
        return *manager->Owner().FindChild(name)->Get<engine::AudioSource>();
    }
};

}  // namespace

TEST_F(SoundManagerTest, PlaysAClipOnceForEachCooldown) {
    // Two seconds outlast the whole test, so the number of playing sources equals the number of
    // accepted calls.
    const Clip clip = MakeClip(2);
    manager->PlayLimitedSound(clip, 0.1f, MixerGroup::SFX);
    RunSeconds(0.05f);
    manager->PlayLimitedSound(clip, 0.1f, MixerGroup::SFX);
    EXPECT_EQ(Playing().size(), 1);
    RunSeconds(0.05f);
    // 0.1 s after the first play the clip sounds again. The refused call at 0.05 s must not have
    // restarted the cooldown.
    manager->PlayLimitedSound(clip, 0.1f, MixerGroup::SFX);
    EXPECT_EQ(Playing().size(), 2);
    RunSeconds(0.05f);
    // The cooldown now counts from the second play, only 0.05 s ago, so this call is refused.
    manager->PlayLimitedSound(clip, 0.1f, MixerGroup::SFX);
    EXPECT_EQ(Playing().size(), 2);
}

TEST_F(SoundManagerTest, UsesItsSourcesAgainAndNoneForAMissingClip) {
    const auto countSources = [&] { return manager->Owner().Children().size(); };
    const size_t before = countSources();
    for (int i = 0; i < 5; ++i) {
        // The clip lasts 0.1 s and each round 0.2 s, so its source is free again before the next
        // round.
        manager->PlaySound(MakeClip(0.1f), {3, 0, 0}, 0.5f, MixerGroup::SFX);
        manager->PlaySound(nullptr, MixerGroup::SFX);
        manager->PlayLimitedSound(nullptr, 1, MixerGroup::SFX);
        RunSeconds(0.2f);
    }
    // Five rounds need a single new source, and the missing clips add none.
    EXPECT_EQ(countSources(), before + 1);
    manager->PlaySound(MakeClip(0.1f), MixerGroup::UI);
    ASSERT_EQ(Playing().size(), 1);
    // The source was last used for a sound with a position, and that setting must not carry over.
    EXPECT_FALSE(Playing()[0]->isSpatial);
    EXPECT_EQ(Playing()[0]->group, MixerGroup::UI);
    // The pitch may vary by about 0.05 around 1, so it is compared within a range.
    EXPECT_NEAR(Playing()[0]->pitch, 1, 0.051f);
}

TEST_F(SoundManagerTest, TurnsVolumesIntoDecibelsWhileSwitchedOn) {
    // The level is 20 * log10(volume), so 0.4 gives -7.96. Volumes of zero or less end at -80, and
    // those above 1 at 0.
    const std::pair<float, float> cases[] = {{-1, -80}, {0, -80}, {0.4f, -7.96f}, {1, 0}, {2, 0}};
    for (const auto& [volume, level] : cases) {
        manager->SetSFXMixerVolume(volume);
        EXPECT_NEAR(Level(MixerGroup::SFX), level, 0.01f);
        EXPECT_EQ(Level(MixerGroup::UI), 0);
    }
    // Switching off comes first: neither a new volume nor a fade in may then raise a level. The
    // effects switch also covers the UI and Ambient groups.
    manager->ToggleSfxVolume(false);
    manager->ToggleMusicVolume(false);
    manager->SetSFXMixerVolume(1);
    manager->SetMusicMixerVolume(1);
    manager->FadeInSfx();
    RunSeconds(1.1f);
    for (const MixerGroup group : {MixerGroup::SFX, MixerGroup::UI, MixerGroup::Ambient, MixerGroup::Music}) {
        EXPECT_EQ(Level(group), -80);
    }
}

TEST_F(SoundManagerTest, FadesEffectsOutWithTheSceneAndInWithTheNext) {
    // Looping keeps the half-second clip alive, so only a finished fade out can end it.
    manager->PlayCustomizableSound(MakeClip(0.5f), MixerGroup::SFX).SetLooping(true);
    manager->FadeOutSfx();
    RunSeconds(0.5f);
    EXPECT_LT(Level(MixerGroup::SFX), -40);
    // This fade in interrupts the fade out halfway, so the looping sound goes on. The full fade
    // out further down stops it.
    manager->FadeInSfx();
    RunSeconds(1.1f);
    EXPECT_EQ(Level(MixerGroup::Ambient), 0);
    EXPECT_EQ(Playing().size(), 1);
    manager->FadeOutSfx();
    RunSeconds(1.1f);
    EXPECT_EQ(Level(MixerGroup::UI), -80);
    EXPECT_EQ(Playing().size(), 0);
    manager->FadeInSfx();
    RunSeconds(0.5f);
    // Switched off in the middle of a fade in, the group must stay silent when the fade would have
    // ended.
    manager->ToggleSfxVolume(false);
    RunSeconds(0.7f);
    EXPECT_EQ(Level(MixerGroup::SFX), -80);
}

TEST_F(SoundManagerTest, FadesFromOneMusicToTheNext) {
    const Clip first = MakeClip(5), second = MakeClip(5);
    const engine::AudioSource& music = Track("Music");
    manager->PlayMusic(first, 0);
    EXPECT_EQ(music.volume, 0);
    RunSeconds(1);
    EXPECT_EQ(music.volume, 1);
    manager->PlayMusic(second, 0);
    // The old clip fades out first and is still in place after 0.4 s.
    RunSeconds(0.4f);
    EXPECT_EQ(music.clip, first);
    EXPECT_LT(music.volume, 0.2f);
    RunSeconds(0.7f);
    EXPECT_EQ(music.clip, second);
    EXPECT_EQ(music.volume, 1);
    // The second clip began about 0.5 s after it was asked for, once the first had faded: 1.1 -
    // 0.5 = 0.6 s.
    EXPECT_NEAR(music.Time(), 0.6f, 0.05f);
    manager->PlayMusicAndSyncToTrack(MakeClip(0.5f), 1, 0);
    // The short clip holds RATE / 2 samples, so the position of the main track wraps round: about
    // 0.6 s there is 0.1 s here.
    EXPECT_EQ(Track("PartyMusic").SamplePosition(), music.SamplePosition() % (engine::Sound::RATE / 2));
    manager->StopMusicOnAllTracks();
    RunSeconds(0.6f);
    EXPECT_EQ(music.clip, nullptr);
    // There is no source for track 5, which is logged instead of played.
    manager->PlayMusic(first, 5);
    RunSeconds(0.1f);
    EXPECT_THAT(log, HasSubstr("Music source for provided track does not exist!"));
}

TEST_F(SoundManagerTest, StartsTheSoundtrackOfAnArea) {
    // Found through the type of its argument. The call that stops the tracks has no argument and
    // so must name its namespace.
    PlayBackgroundTracks(
        engine::Assets::Open<Sound::HubSoundtrackData>("data/soundtracks/HomeSoundtrackData"), 0);
    EXPECT_EQ(Track("Music").clip->Name(), "home");
    EXPECT_TRUE(Track("Ambience").IsPlaying());
    Sound::StopBackgroundTracks();
    RunSeconds(0.6f);
    EXPECT_FALSE(Track("Ambience").IsPlaying());
}

TEST_F(SoundManagerTest, AHandleShapesItsSoundAsLongAsItPlays) {
    Sound::CustomizableSound sound = manager->PlayCustomizableSound(MakeClip(3), MixerGroup::SFX);
    // The second fade does not replace the first. With 0.5 s, the volume at 2.99 s is 0.8 * 0.01 /
    // 0.5 = 0.016, but with 0.001 s it would still be 0.8.
    sound.SetVolume(0.8f).SetFadeInOut(0.5f).SetFadeInOut(0.001f);
    const std::pair<float, float> volumes[] = {{0, 0}, {0.6f, 0.8f}, {2.4f, 0.8f}, {2.99f, 0.01f}};
    float now = 0;
    for (const auto& [time, volume] : volumes) {
        // The exchange stores the new time and returns the old one, so only the difference is run:
        // 0, 0.6, 1.8 and 0.59 s.
        RunSeconds(time - std::exchange(now, time));
        EXPECT_NEAR(sound.Volume(), volume, 0.02f) << time;
    }
    RunSeconds(0.2f);
    EXPECT_FALSE(sound.IsPlaying());
    // This sound may take over the source that the old handle used, so the ended handle must
    // change nothing and report a volume of 0.
    manager->PlaySound(MakeClip(1), MixerGroup::SFX);
    sound.SetVolume(0.1f).SetLooping(true);
    EXPECT_EQ(sound.Volume(), 0);
    EXPECT_EQ(Playing().at(0)->volume, 1);
}

TEST_F(SoundManagerTest, KnowsSoundsByTheirIds) {
    const auto pack = engine::Assets::Open<Sound::UISoundsPackData>("data/sounds/UISoundsPackData");
    PlaySound(UISounds::GainCoin, pack);
    ASSERT_EQ(Playing().size(), 1);
    EXPECT_EQ(Playing()[0]->group, MixerGroup::UI);
    StopAllSounds(UISounds::Click, pack);
    EXPECT_EQ(Playing().size(), 1);
    // An empty reference stops nothing. It does not stand for all packs.
    StopAllSounds(engine::AssetRef<Sound::UISoundsPackData>());
    EXPECT_EQ(Playing().size(), 1);
    StopAllSounds(pack);
    EXPECT_EQ(Playing().size(), 0);
    // An id that is not in the pack gives a log line and a handle that is not playing.
    PlaySound(static_cast<UISounds>(99), pack);
    EXPECT_FALSE(PlayCustomizableSound(static_cast<UISounds>(99), pack).IsPlaying());
    RunSeconds(0.1f);
    EXPECT_THAT(log,
                HasSubstr("Sound not found: 99 in the Quillbay.Sound.Data.UISounds sounds pack. Its file is "
                          "data/sounds/UISoundsPackData.json."));
}
