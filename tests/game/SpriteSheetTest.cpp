/*
 * Plays a sheet of eight frames through simulated steps and checks the frame shown, the end of the
 * sequence and the completion event. Make() builds an inactive object, so a test can change the
 * animation before activating it. The script steps the picture in the first two tests, while in
 * the last the picture moves by itself until the mode changes.
 */
#include <gmock/gmock.h>

#include "engine/app/Frame.h"
#include "engine/base/Time.h"
#include "engine/content/FieldReader.h"
#include "engine/draw/Camera.h"
#include "game/VFXLibrary2D/SpriteSheetAnimation.h"
#include "game/VFXLibrary2D/Types.h"

using VFXLibrary2D::SpriteSheetAnimation;
using VFXLibrary2D::SpriteSheetUpdateModes;

namespace {

struct SpriteSheetTest : testing::Test {
    engine::SheetSprite* sprite = nullptr;
    int completed = 0;

    // A sheet of four by two frames that is played once, thirty frames a second.
    SpriteSheetAnimation& Make(int endFrameOffset) {
        engine::Object& object = engine::Object::Create("sheet");
        object.SetActive(false);
        sprite = &object.Add<engine::SheetSprite>();
        sprite->sprite = engine::Texture::White();
        auto& animation = object.Add<SpriteSheetAnimation>();
        // The settings are read from JSON, as content would give them. Doubled braces are literal
        // ones for fmt, and the single pair takes the offset.
        engine::FieldReader reader("sheet", "", &object);
        reader.ReadFields(engine::ParseJson(fmt::format(R"({{ "spriteRenderer": ".", "cellSize": [4, 2],
            "updateMode": "ScriptUpdate", "onCompleteAction": "Callback", "endFrameOffset": {} }})",
                                                        endFrameOffset)),
                          animation);
        animation.Completed.Subscribe(&animation, [this] { ++completed; });
        return animation;
    }

    static void RunFrames(int count) {
        for (int i = 0; i < count; ++i) {
            engine::Frame::Run(engine::Time::STEP);
        }
    }

    // The small addition keeps a value such as 4.999 from being floored to 4 instead of 5.
    float Shown() const { return std::floor(sprite->look.Get("_CurrentFrame").x + 0.01f); }
};

}  // namespace

TEST_F(SpriteSheetTest, PlaysOnceAndTellsItsEnd) {
    SpriteSheetAnimation& animation = Make(2);
    // Starting has no effect while the object is inactive, so the sequence is started again after
    // activation.
    animation.PlaySequence();
    EXPECT_FALSE(animation.IsPlaying());
    animation.Owner().SetActive(true);
    animation.PlaySequence();
    RunFrames(1);
    EXPECT_TRUE(sprite->IsRunning());
    EXPECT_EQ(Shown(), 0);
    RunFrames(11);
    // An offset of 2 leaves 8 - 2 = 6 frames, numbered 0 to 5, so this is the last one.
    EXPECT_EQ(Shown(), 5);
    EXPECT_EQ(completed, 0);
    RunFrames(2);
    EXPECT_EQ(completed, 1);
    EXPECT_FALSE(sprite->IsRunning());
}

TEST_F(SpriteSheetTest, MayEndWithEmptyFrames) {
    SpriteSheetAnimation& animation = Make(-2);
    animation.Owner().SetActive(true);
    animation.PlaySequence();
    // A negative offset adds empty time: 8 + 2 = 10 frames. After the eighth the sprite is hidden,
    // but the animation plays on and completes only after the empty two.
    RunFrames(16);
    EXPECT_TRUE(sprite->IsRunning());
    RunFrames(2);
    EXPECT_FALSE(sprite->IsRunning());
    EXPECT_TRUE(animation.IsPlaying());
    RunFrames(4);
    EXPECT_EQ(completed, 1);
}

TEST_F(SpriteSheetTest, ThePictureMayStepByItselfUntilTheModeChanges) {
    SpriteSheetAnimation& animation = Make(0);
    animation.updateMode = SpriteSheetUpdateModes::Shader;
    animation.Owner().SetActive(true);
    RunFrames(60);
    EXPECT_TRUE(animation.IsPlaying());
    const auto corner = [&] {
        // The drawn corner is compared because the picture moves without the script's help in this
        // mode.
        engine::DrawList list;
        sprite->Draw(list, engine::Object::Create("camera").Add<engine::Camera>());
        return list.Vertices()[1].uv;
    };
    const engine::Vec2 before = corner();
    RunFrames(2);
    EXPECT_NE(corner(), before);
    animation.updateMode = SpriteSheetUpdateModes::ScriptUpdate;
    // The new mode takes effect when a frame runs: the animation stops and the picture returns to
    // its first frame.
    RunFrames(1);
    EXPECT_FALSE(animation.IsPlaying());
    EXPECT_EQ(corner(), engine::Vec2(0));
}
