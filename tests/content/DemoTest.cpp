#include <gtest/gtest.h>

#include "engine/app/Window.h"
#include "engine/base/Log.h"
#include "engine/content/Scenes.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Picture.h"
#include "engine/effects/Effects.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/files/ContentFiles.h"
#include "engine/input/Touches.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Interface.h"
#include "engine/interface/ScrollView.h"
#include "engine/objects/World.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "engine/skeleton/Skeletons.h"
#include "engine/sound/AudioSource.h"
#include "tests/engine/Stage.h"

using engine::Vec2;
using tests::RunFrames;
using tests::RunSeconds;

namespace Touches = engine::Touches;

namespace {

// The scene lies beside this test, seen from the game's own ones.
constexpr const char* SCENE = "../../../tests/content/Demo";

struct DemoTest : testing::Test {
    DemoTest() {
        engine::Window::Open("Demo", {1280, 720}, engine::Window::Kind::OffScreen);
        engine::Drawing::Register();
        engine::Interface::Register();
        engine::Skeletons::Register();
        engine::Effects::Register();
        engine::Sound::Register();
        engine::Scenes::Load(SCENE);
        while (engine::Scenes::Current() != SCENE) {
            RunFrames(1);
        }
        RunSeconds(0.5f);
    }

    template <class T>
    static T& Find(const std::string& name) {
        return *engine::World::Instance().Find(name)->Get<T>();
    }

    /// The colour at a pixel of the last picture, from its upper left corner.
    std::string ColorAt(int x, int y) const {
        const uint8_t* color = picture->Row(y) + 4 * x;
        return fmt::format("{:02x}{:02x}{:02x}", color[0], color[1], color[2]);
    }

    void TakePicture(const std::string& name) {
        const std::string file = "../" + name + ".png";
        engine::Window::SavePicture(engine::ContentFiles::Folder() + file);
        picture = engine::Picture::Read(file);
    }

    static float Loudness() {
        float peak = 0;
        for (const float sample : engine::Sound::LastFrame()) {
            peak = std::max(peak, std::abs(sample));
        }
        return peak;
    }

    std::shared_ptr<engine::Picture> picture;
};

}  // namespace

TEST_F(DemoTest, ShowsEverythingInItsPlace) {
    const struct {
        const char* what;
        int x, y;
        const char* color;
    } places[] = {
        {"sky", 20, 20, "aee3f5"},
        {"ground", 450, 450, "8ed16f"},
        {"far ball", 230, 230, "ff4040"},
        {"middle ball before the far one", 285, 285, "ffd040"},
        {"near ball before the middle one", 300, 350, "4060ff"},
        {"button", 530, 600, "ff9a3c"},
        {"first row of the list", 1158, 180, "d04040"},
        {"between two rows", 1158, 300, "fff3dc"},
        {"second row", 1158, 320, "40a040"},
        {"third row", 1158, 560, "4040d0"},
        {"third row cut off below the list", 1158, 580, "aee3f5"},
    };
    TakePicture("demo");
    for (const auto& place : places) {
        EXPECT_EQ(ColorAt(place.x, place.y), place.color) << place.what;
    }
    EXPECT_NE(ColorAt(640, 290), "8ed16f") << "The pet is not there.";
    EXPECT_NE(ColorAt(588, 640), "ff9a3c") << "The button has no writing.";
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_F(DemoTest, AFingerPressesTheButtonAndPullsTheList) {
    auto& click = Find<engine::AudioSource>("Click");
    auto& confetti = Find<engine::ParticleSystem>("Confetti");
    Find<engine::Button>("Button").Clicked.Subscribe(&click, [&] {
        click.Play();
        confetti.Play();
        Find<engine::SkeletonRenderer>("Pet").Play("Jump");
    });
    EXPECT_EQ(Loudness(), 0);

    Touches::Down(0, engine::ScreenCentre(*engine::World::Instance().Find("Button")));
    RunFrames(2);
    Touches::Up(0);
    RunFrames(3);
    EXPECT_GT(Loudness(), 0.01f);
    RunSeconds(0.3f);

    const Vec2 start(1158, 300);
    Touches::Down(0, start);
    for (int i = 1; i <= 10; ++i) {
        RunFrames(1);
        Touches::Move(0, start + Vec2(0, 15 * i));
    }
    RunFrames(1);
    TakePicture("demo_played");
    EXPECT_EQ(ColorAt(1158, 210), "40a040");
    EXPECT_EQ(engine::LoggedErrors(), 0);
}
