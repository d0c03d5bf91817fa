#include <gmock/gmock.h>

#include "engine/files/Workers.h"
#include "engine/sound/AudioSource.h"
#include "tests/engine/Stage.h"

namespace {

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
        for (size_t i = 0; frame > 5 && i < engine::Sound::LastFrame().size(); ++i) {
            const size_t sample = static_cast<size_t>(place % count) * 2 + i;
            const float made = static_cast<float>(sound.samples[sample % sound.samples.size()]) / 32768;
            ASSERT_NEAR(engine::Sound::LastFrame()[i], made, 0.001f) << frame;
        }
        place += engine::Sound::RATE / 60;
    }
    source.isLooping = false;
    source.SetSamplePosition(start);
    tests::RunFrames(29);
    EXPECT_TRUE(source.IsPlaying());
    tests::RunFrames(3);
    EXPECT_FALSE(source.IsPlaying());
}

TEST(Music, ClosesItsLoopsWithoutAClick) {
    for (const char* name : {"sounds/music/home", "sounds/music/title", "sounds/ambience/japan",
                             "toys/Home/Treadmill/treadmill_loop"}) {
        const engine::Recording sound = engine::Recording::Read(std::string(name) + ".ogg");
        const auto step = [&](size_t from, size_t to) {
            return std::abs(sound.samples[from] - sound.samples[to]);
        };
        const auto channels = static_cast<size_t>(sound.channels);
        int largest = 0;
        for (size_t i = channels; i < sound.samples.size(); ++i) {
            largest = std::max(largest, step(i - channels, i));
        }
        EXPECT_LT(step(sound.samples.size() - channels, 0), largest / 2) << name;
    }
}
