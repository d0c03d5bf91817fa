/*
 * Plays the loops of a toy through a SoundManager and checks volume and pitch on the audio sources
 * beneath it. The fixture registers the types before it opens manager and sound pack, and the
 * tests then pass a charge from 0 to 1 to Update.
 */
#include <gtest/gtest.h>

#include "engine/sound/Sound.h"
#include "game/HubArea/Toys/ToySoundHandler.h"
#include "game/Sound/Data/HomeToySound.h"
#include "game/Sound/Types.h"

using HubArea::Entry;
using Sound::HomeToySound;

namespace {

struct ToySoundTest : testing::Test {
    ToySoundTest() {
        engine::Sound::Register();
        Sound::RegisterTypes();
        manager =
            &engine::Assets::Open<engine::Template>("data/sounds/SoundManager")->Copy<Sound::SoundManager>();
        manager->InitSoundLevels(true, true);
        pack = engine::Assets::Open<Sound::HomeToysSoundsPackData>("data/sounds/HomeToysSoundsPackData");
    }

    // Has to be called anew after each change, as it picks those that play at that moment. Only
    // pointers are erased, not the sources.
    std::vector<engine::AudioSource*> Loops() const {
        auto sources = manager->Owner().GetAllInChildren<engine::AudioSource>();
        std::erase_if(sources, [](const auto* each) { return !each->IsPlaying() || !each->isLooping; });
        return sources;
    }

    Sound::SoundManager* manager = nullptr;
    engine::AssetRef<Sound::HomeToysSoundsPackData> pack;
    HubArea::Toys::ToySoundHandler toy{{3, 0, 10}};
};

}  // namespace

TEST_F(ToySoundTest, ALoopFollowsTheCharge) {
    toy.PlayLoop(HomeToySound::TreadmillLoop, pack);
    ASSERT_EQ(Loops().size(), 1);
    // Volume runs from 0.6 without charge to 1 at full charge, so half a charge gives 0.6 + 0.5 *
    // 0.4 = 0.8.
    EXPECT_FLOAT_EQ(Loops()[0]->volume, 0.6f);
    toy.Update(1);
    EXPECT_FLOAT_EQ(Loops()[0]->volume, 1);
    EXPECT_FLOAT_EQ(Loops()[0]->pitch, 1.35f);
    EXPECT_EQ(toy.MusicLevel(), 1);

    toy.MuteLoops(true);
    // The charge is taken in while the loop is muted; that is why 0.8 is there right after
    // unmuting, without another Update.
    toy.Update(0.5f);
    EXPECT_EQ(Loops()[0]->volume, 0);
    toy.MuteLoops(false);
    EXPECT_FLOAT_EQ(Loops()[0]->volume, 0.8f);
    toy.StopLoops();
    EXPECT_TRUE(Loops().empty());
}

TEST_F(ToySoundTest, MusicKeepsItsPitchAndReplacesWhatItsSlotPlays) {
    toy.PlayMusic(HomeToySound::SpeakerLoop, pack, Entry::Main);
    toy.PlayMusic(HomeToySound::SpeakerLoop, pack, Entry::Secondary, {0.5f, 0.5f});
    // Takes the place of the first loop in the Main slot, so two play and not three.
    toy.PlayMusic(HomeToySound::SpeakerLoop, pack, Entry::Main);
    ASSERT_EQ(Loops().size(), 2);
    toy.Update(1);
    EXPECT_EQ(Loops()[0]->pitch, 1);
    EXPECT_FLOAT_EQ(toy.MusicLevel(), 0.65f);
    toy.StopLoop(Entry::Main);
    ASSERT_EQ(Loops().size(), 1);
    // Its volume range is 0.5 to 0.5, so the full charge changes nothing.
    EXPECT_EQ(Loops()[0]->volume, 0.5f);
    toy.StopLoop(Entry::Secondary);
    // Without any music the level is 1, not 0.
    EXPECT_EQ(toy.MusicLevel(), 1);
}
