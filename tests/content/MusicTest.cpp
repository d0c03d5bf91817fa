#include <gmock/gmock.h>

#include "engine/sound/AudioClip.h"

namespace {

size_t SampleCount(const std::string& name) {
    const engine::Recording sound = engine::Recording::Read("sounds/" + name + ".ogg");
    return sound.samples.size() / static_cast<size_t>(sound.channels);
}

}  // namespace

// They begin together and loop for hours; one sample more in each round would be heard after a while.
TEST(Music, PartiesAndToysStayInStepWithTheMusicOfTheirArea) {
    for (const std::string area : {"home", "yard", "beach", "japan"}) {
        EXPECT_EQ(SampleCount("music/" + area + "_party"), SampleCount("music/" + area)) << area;
    }
    EXPECT_EQ(SampleCount("home_toys/speaker_loop"), SampleCount("music/home"));
}

TEST(Music, ClosesItsLoopsWithoutAClick) {
    for (const char* name : {"music/home", "music/title", "home_toys/treadmill_loop"}) {
        const engine::Recording sound = engine::Recording::Read(std::string("sounds/") + name + ".ogg");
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
