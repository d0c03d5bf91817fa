/*
 * Plays a synthetic hum through AudioSource and measures the mixed output, so loudness, timing and
 * clicks are checked as numbers. The fixture gives each test one source with a fresh hum;
 * RunFrames moves the mixer on by sixtieths of a second, and Peak reads the loudest sample of the
 * frame mixed last. A check therefore sees a change only after frames have run. The cases cover
 * gain, position and looping, soft starts and stops, placement in space, and sounds whose clip or
 * object goes away.
 */
#include "engine/sound/Sound.h"

#include <gmock/gmock.h>

#include <numbers>

#include "engine/objects/Transform.h"
#include "engine/sound/AudioSource.h"
#include "engine/tweens/Tween.h"
#include "tests/engine/Stage.h"

using engine::AudioSource;
using engine::MixerGroup;
using engine::Object;
using tests::RunFrames;
namespace Sound = engine::Sound;

namespace {

// A hum of one second whose waves are all alike, with a peak of one half.
engine::AssetRef<engine::AudioClip> MakeHum(int channels = 1, int firstSample = 0) {
    // 441 waves fit into the second exactly, so the end of the clip joins its beginning and a
    // looped hum has no seam of its own. firstSample shifts the phase, which lets a clip begin in
    // the middle of a wave.
    engine::Recording hum{channels, Sound::RATE, {}};
    for (int i = 0; i < Sound::RATE; ++i) {
        const double wave = std::sin(2 * std::numbers::pi * 441 * (firstSample + i) / Sound::RATE);
        // The channels are interleaved and alike: for two, each value is written twice in a row.
        // 16384 is half of the 16-bit range, hence the peak of 0.5.
        hum.samples.insert(hum.samples.end(), static_cast<size_t>(channels),
                           static_cast<int16_t>(16384 * wave));
    }
    return std::make_shared<engine::AudioClip>(hum);
}

/// Plays a sound and lets its object go before anything else on it has begun.
class LeavesAtOnce : public engine::Component {
    // Runs while the object is being activated, so the sound is asked for and its owner destroyed
    // within one call, with no frame mixed in between.
    void OnCreated() override {
        Get<AudioSource>()->Play();
        Owner().DestroyNow();
    }
};

struct SoundTest : testing::Test {
    AudioSource& source = Object::Create("source").Add<AudioSource>();

    SoundTest() { source.clip = MakeHum(); }

    // The loudest sample of the last frame, on one ear.
    static float Peak(size_t ear = 0) {
        // Frames hold left and right samples in turn, so starting at 0 or 1 and stepping by two
        // stays on one ear.
        float peak = 0;
        for (size_t i = ear; i < Sound::LastFrame().size(); i += 2) {
            peak = std::max(peak, std::abs(Sound::LastFrame()[i]));
        }
        return peak;
    }
};

}  // namespace

TEST_F(SoundTest, IsAsLoudAsItWasMade) {
    for (int channels : {1, 2}) {
        source.clip = MakeHum(channels);
        source.Play();
        RunFrames(2);
        EXPECT_NEAR(Peak(0), 0.5f, 0.01f);
        EXPECT_NEAR(Peak(1), 0.5f, 0.01f);
    }
}

TEST_F(SoundTest, IsAsLoudAsSourceGroupMasterAndListenerLetItBe) {
    source.group = MixerGroup::SFX;
    source.Play();
    RunFrames(2);
    // Takes the product of the gains. The hum peaks at 0.5, so doubling the peak gives the share
    // that was let through. A level of -6.0206 decibels halves the amplitude: source 0.5, then SFX
    // 0.25, Master 0.125 and the listener's volume 0.0625. Turning down Music must change nothing,
    // as the source is in SFX.
    const auto expectShare = [&](float share) {
        RunFrames(2);
        EXPECT_NEAR(Peak() * 2, share, 0.01f);
    };
    source.volume = 0.5f;
    expectShare(0.5f);
    Sound::SetLevel(MixerGroup::SFX, -6.0206f);
    expectShare(0.25f);
    Sound::SetLevel(MixerGroup::Music, -80);
    expectShare(0.25f);
    Sound::SetLevel(MixerGroup::Master, -6.0206f);
    expectShare(0.125f);
    Sound::SetVolume(0.5f);
    expectShare(0.0625f);
    Sound::SetLevel(MixerGroup::SFX, -80);
    expectShare(0);
}

TEST_F(SoundTest, MovesOnByExactlyOneFrameAndEnds) {
    source.Play();
    // Thirty frames of RATE / 60 samples make half a second. After 59 the last sixtieth is still
    // to come; after 61 the clip is over and the position is back at 0.
    RunFrames(30);
    EXPECT_EQ(Sound::LastFrame().size(), Sound::RATE / 60 * 2);
    EXPECT_EQ(source.SamplePosition(), Sound::RATE / 2);
    EXPECT_FLOAT_EQ(source.Time(), 0.5f);
    RunFrames(29);
    EXPECT_TRUE(source.IsPlaying());
    RunFrames(2);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(source.SamplePosition(), 0);
}

TEST_F(SoundTest, LoopsFromAnyPosition) {
    source.isLooping = true;
    source.SetTime(0.75f);
    source.Play();
    // Half a second from 0.75 leads to 1.25, which wraps round to a quarter of the clip.
    RunFrames(30);
    EXPECT_EQ(source.SamplePosition(), Sound::RATE / 4);
    source.SetSamplePosition(1000);
    EXPECT_EQ(source.SamplePosition(), 1000);
    source.isLooping = false;
    RunFrames(61);
    EXPECT_FALSE(source.IsPlaying());
}

// That would be heard as a click.
TEST_F(SoundTest, NeitherBeginsNorEndsInTheMiddleOfAWave) {
    constexpr int CREST = 25;  // a quarter of a wave
    // The hum itself climbs by at most 0.5 * 2 * pi / 100, about 0.0314 per sample, so the limit
    // lets the wave pass but not a jump.
    constexpr float STEEPEST_STEP = 0.035f;
    float last = 0;
    // Compares neighbouring samples of the left ear. Because last lives outside the lambda, the
    // step from one frame to the next, and across each command, is checked as well.
    const auto expectNoClick = [&](const char* after) {
        for (int frame = 0; frame < 3; ++frame) {
            RunFrames(1);
            for (size_t i = 0; i < Sound::LastFrame().size(); i += 2) {
                ASSERT_LT(std::abs(Sound::LastFrame()[i] - last), STEEPEST_STEP)
                    << after << ", " << frame << ", " << i;
                last = Sound::LastFrame()[i];
            }
        }
    };
    // This clip starts at its peak, so without a soft start the first step would be 0.5. Position
    // 2 * CREST is the opposite peak, half a wave further on.
    source.clip = MakeHum(1, CREST);
    source.isLooping = true;
    source.Play();
    expectNoClick("Play");
    source.SetSamplePosition(2 * CREST);
    expectNoClick("SetSamplePosition");
    source.Play();
    source.SetSamplePosition(2 * CREST);
    expectNoClick("both");
    source.Stop();
    expectNoClick("Stop");
    // Exactly zero: the fade after Stop has to be finished within the three frames.
    EXPECT_EQ(last, 0);
    source.SetSamplePosition(2 * CREST);
    source.Play();
    expectNoClick("Play further on");
    source.Owner().DestroyNow();
    expectNoClick("DestroyNow");
}

TEST_F(SoundTest, FadesWithoutAJump) {
    source.volume = 0;
    source.Play();
    source.TweenVolume(1, 0.5f);
    float last = 0;
    for (int i = 0; i < 30; ++i) {
        RunFrames(1);
        EXPECT_GE(Peak(), last - 0.001f);
        // The volume is raised over the same 30 frames, so the peak may grow in small steps but
        // must not leap.
        EXPECT_LT(Peak() - last, 0.1f);
        last = Peak();
    }
    EXPECT_GT(last, 0.3f);
}

TEST_F(SoundTest, IsHeardFromWhereItStands) {
    source.isSpatial = true;
    source.GetTransform().SetPosition({10, 0, 5});
    source.Play();
    RunFrames(2);
    EXPECT_GT(Peak(1), 2 * Peak(0));
    source.GetTransform().SetPosition({100, 0, 5});
    RunFrames(2);
    // Exact silence: with distance the sound fades to nothing, not merely to something faint.
    EXPECT_EQ(Peak(1), 0);
}

TEST_F(SoundTest, OddSettingsSilenceNobodyElse) {
    auto& odd = Object::Create("odd").Add<AudioSource>();
    odd.clip = source.clip;
    odd.isSpatial = odd.isLooping = true;
    odd.fullDistance = -5;
    odd.Play();
    RunFrames(2);
    // The odd source has stopped before the measurement, so this asks whether it left lasting
    // damage in the mix. Samples that are not numbers would fail here too, since std::max in Peak
    // passes over them and returns 0.
    source.Play();
    odd.Stop();
    RunFrames(2);
    EXPECT_GT(Peak(), 0.1f);
}

TEST_F(SoundTest, FallsSilentWithItsObjectAndMayLoseItsClip) {
    source.Play();
    // A sound that has begun plays on without the source's clip; only the next Play finds nothing
    // to play.
    source.clip = nullptr;
    RunFrames(2);
    EXPECT_GT(Peak(), 0.1f);
    source.Owner().SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    source.Owner().SetActive(true);
    source.Play();
    RunFrames(2);
    EXPECT_EQ(Peak(), 0);
}

TEST_F(SoundTest, AnObjectLeavesNoSoundBehindHoweverItGoes) {
    source.SetEnabled(false);
    source.Play();
    EXPECT_FALSE(source.IsPlaying());

    Object& brief = Object::Create("brief");
    // Inactive while it is put together, so that OnCreated of LeavesAtOnce runs only once the
    // AudioSource and its clip are in place.
    brief.SetActive(false);
    brief.Add<LeavesAtOnce>();
    auto& sound = brief.Add<AudioSource>();
    sound.clip = source.clip;
    sound.isLooping = true;
    brief.SetActive(true);
    RunFrames(2);
    EXPECT_EQ(Peak(), 0);
}
