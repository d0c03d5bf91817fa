/*
 * Checks the sound files themselves and how they are played. Some tests read files straight into a
 * Recording and judge its samples; others play the home music through an AudioSource and look at
 * the last mixed frame. A test that plays registers Sound first and calls Workers::WaitForAll
 * before it judges what is heard, since decoding may still be going on.
 */
#include <gmock/gmock.h>

#include "engine/files/Workers.h"
#include "engine/sound/AudioSource.h"
#include "tests/engine/Stage.h"

namespace {

// The samples of all channels lie in one list, so dividing by the channels counts moments in time:
// 2000 values in two channels are 1000 moments.
size_t SampleCount(const std::string& name) {
    const engine::Recording sound = engine::Recording::Read(name + ".ogg");
    return sound.samples.size() / static_cast<size_t>(sound.channels);
}

}  // namespace

// They begin together and loop for hours; one sample more in each round would be heard after a while.
TEST(Music, PartiesAndToysStayInStepWithTheMusicOfTheirArea) {
    for (const std::string area : {"home", "yard", "beach", "japan"}) {
        EXPECT_EQ(SampleCount("sounds/music/" + area + "_party"), SampleCount("sounds/music/" + area))
            << area;
    }
    EXPECT_EQ(SampleCount("toys/Home/Speaker/speaker_loop"), SampleCount("sounds/music/home"));
}

TEST(Music, MayBePlayedWhileItIsStillBeingDecoded) {
    engine::Sound::Register();
    auto& source = engine::Object::Create("source").Add<engine::AudioSource>();
    source.clip = engine::Assets::Open<engine::AudioClip>("sounds/music/home");
    source.SetTime(2);
    source.Play();
    EXPECT_TRUE(source.IsPlaying());
    // Asked before WaitForAll, so neither playing nor the length may depend on that wait.
    EXPECT_GT(source.clip->Length(), 10);
    engine::Workers::WaitForAll();
    tests::RunFrames(2);
    EXPECT_GT(source.Time(), 2);
    EXPECT_GT(*std::ranges::max_element(engine::Sound::LastFrame()), 0);
}

// Long sounds are decoded while they are heard.
TEST(Music, IsHeardSampleForSampleWhereItsLoopCloses) {
    engine::Sound::Register();
    const engine::Recording sound = engine::Recording::Read("sounds/music/home.ogg");
    const int count = sound.Format().sampleCount;
    // Half a second before the end is 30 frames of a sixtieth, so the loop closes in the middle of
    // the 60 frames below.
    const int start = count - engine::Sound::RATE / 2;
    auto& source = engine::Object::Create("source").Add<engine::AudioSource>();
    source.clip = engine::Assets::Open<engine::AudioClip>("sounds/music/home");
    source.isLooping = true;
    source.SetSamplePosition(start);
    source.Play();
    engine::Workers::WaitForAll();
    int place = start;
    for (int frame = 0; frame < 60; ++frame) {
        tests::RunFrames(1);
        EXPECT_EQ(source.SamplePosition(), (place + engine::Sound::RATE / 60) % count);
        // Up to frame 5 only the position is checked, and the samples from frame 6 on.
        for (size_t i = 0; frame > 5 && i < engine::Sound::LastFrame().size(); ++i) {
            // Each moment has two values, so moment 100 begins at value 200. Where i runs past the
            // end, the remainder in the next line leads back to the first sample, just as the loop
            // should sound.
            const size_t sample = static_cast<size_t>(place % count) * 2 + i;
            const float made = static_cast<float>(sound.samples[sample % sound.samples.size()]) / 32768;
            ASSERT_NEAR(engine::Sound::LastFrame()[i], made, 0.001f) << frame;
        }
        place += engine::Sound::RATE / 60;
    }
    source.isLooping = false;
    source.SetSamplePosition(start);
    // 29 of the 30 frames that are left must still play; three more pass the end, where a source
    // that no longer loops has to stop.
    tests::RunFrames(29);
    EXPECT_TRUE(source.IsPlaying());
    tests::RunFrames(3);
    EXPECT_FALSE(source.IsPlaying());
}

// A click is a bend in the wave that is much sharper than those around it.
TEST(Music, ClosesItsLoopsWithoutAClick) {
    constexpr int SURROUNDINGS = 40;
    constexpr int INAUDIBLE = 60;
    for (const char* name : {"sounds/music/home", "sounds/music/title", "sounds/ambience/japan",
                             "sounds/claw/claw_move", "toys/Home/Treadmill/treadmill_loop"}) {
        const engine::Recording sound = engine::Recording::Read(std::string(name) + ".ogg");
        const int count = sound.Format().sampleCount;
        const auto sample = [&](int place) {
            // Adding count first lets places before the beginning count from the end: -1 becomes
            // count - 1. Only the first channel is read.
            return sound.samples[static_cast<size_t>((place + count) % count * sound.channels)];
        };
        const auto sharpestBend = [&](int from, int to) {
            int sharpest = 0;
            for (int i = from; i < to; ++i) {
                // A straight line such as 10, 20, 30 gives 0, a peak such as 10, 20, 10 gives 20.
                sharpest = std::max(sharpest, std::abs(sample(i - 1) - 2 * sample(i) + sample(i + 1)));
            }
            return sharpest;
        };
        // The bends at -1 and 0 reach across the seam, so they are left out here and measured
        // below. With 100 around them, they must stay under 260.
        const int around = std::max(sharpestBend(-SURROUNDINGS, -1), sharpestBend(1, SURROUNDINGS));
        EXPECT_LT(sharpestBend(-1, 1), 2 * around + INAUDIBLE) << name;
    }
}

TEST(Effects, BeginAndEndInSilenceHoweverHardTheyHit) {
    constexpr int HARDLY = 10;
    for (const char* name : {"sounds/claw_game/grab_coin_2", "sounds/claw_game/ice_obstacle_hit_2",
                             "sounds/ui/open_popup", "toys/Japan/TaikoDrums/drum_hit"}) {
        const engine::Recording sound = engine::Recording::Read(std::string(name) + ".ogg");
        EXPECT_LT(std::abs(sound.samples.front()), HARDLY) << name;
        EXPECT_LT(std::abs(sound.samples.back()), HARDLY) << name;
    }
}
