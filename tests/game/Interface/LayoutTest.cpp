/*
 * Checks layout that must follow a change: backgrounds after a new screen size, a panel after a
 * new safe area, and curved text after new words. Each test builds one object from JSON, makes the
 * change, runs a frame or two so that the components can react, and measures the result.
 */
#include "game/Shared/Interface/AspectRatioManager.h"
#include "game/Utils/Layout/TextOnACircle.h"
#include "tests/game/Interface/InterfaceStage.h"

using engine::Object;
using engine::Vec2;
using engine::Vec3;

namespace {

class LayoutTest : public tests::InterfaceStage {
protected:
    // Writes to a fixed name, which is enough because each test builds a single object.
    Object& Build(const std::string& json, Object* parent) {
        Write(content / "Thing.template.json", json);
        return engine::Assets::Open<engine::Template>("Thing")->Copy(parent);
    }
};

}  // namespace

TEST_F(LayoutTest, BackgroundsFillEveryScreenAndGoBackToTheirOwnSize) {
    Object& top = Build(R"({
        "Shared.AspectRatioManager": { "canvases": ["canvas"], "imageBackgrounds": ["canvas/wide", "canvas/whole"],
                                       "spriteBackgrounds": ["sprite"], "flatSpriteBackgrounds": ["flat"] },
        "children": [
          { "name": "canvas", "rect": {}, "Canvas": {}, "children": [
            { "name": "wide", "rect": { "size": [2100, 1536] }, "Image": { "sprite": "pictures/title/background" } },
            { "name": "whole", "rect": { "size": [2100, 1050] },
              "Image": { "sprite": "pictures/title/background", "isKeepingAspect": true } }
          ] },
          { "name": "sprite", "SpriteRenderer": { "sprite": "pictures/home/wall", "size": [14, 10] } },
          { "name": "flat", "SpriteRenderer": { "sprite": "pictures/home/wall", "size": [14, 10] } }
        ] })",
                        nullptr);
    // Sprites are measured by their bounds in world units, the others by their rectangle in canvas
    // units. Both are rounded to whole numbers, so 3413.33 reads as 3413.
    const auto size = [&](const char* name) {
        const Object& object = *top.FindChild(name);
        const auto* sprite = object.Get<engine::SpriteRenderer>();
        const Vec2 found = sprite ? Vec2(sprite->WorldBounds().Size()) : engine::RectOf(object).Size();
        return fmt::format("{:.0f}x{:.0f}", found.x, found.y);
    };
    struct Case {
        Vec2 screen;
        std::string wide, whole, sprite, flat;
    };
    // At 2400 by 1080 a canvas 1536 high is 1536 * 2400 / 1080 = 3413 wide. "wide" is only
    // stretched to that, while "whole" keeps its ratio of 2 to 1 and becomes 1707 high. In the
    // world, 10 units of height give 22.2 of width: "sprite" grows to 22x16 in its own ratio,
    // "flat" in width alone. The last case repeats the first, so sizes must be worked out from the
    // original ones and not from the stretched ones.
    const Case cases[] = {
        {{2048, 1536}, "2100x1536", "3072x1536", "14x10", "14x10"},
        {{2400, 1080}, "3413x1536", "3413x1707", "22x16", "22x10"},
        {{2048, 1536}, "2100x1536", "3072x1536", "14x10", "14x10"},
    };
    for (const Case& each : cases) {
        engine::Screen::SetSize(each.screen);
        tests::RunFrames(2);
        EXPECT_EQ(size("canvas/wide"), each.wide);
        EXPECT_EQ(size("canvas/whole"), each.whole);
        EXPECT_EQ(size("sprite"), each.sprite);
        EXPECT_EQ(size("flat"), each.flat);
    }
}

TEST_F(LayoutTest, PanelsStayClearOfCutOuts) {
    Object& panel = Build(
        R"({ "rect": { "anchorMin": [0, 0], "anchorMax": [1, 1], "size": [0, 0] }, "SafeAreaPanel": {} })",
        canvas);
    // The rectangle is a corner and a size, so its middle is (100 + 1900 / 2, 1500 / 2) = (1050,
    // 750).
    engine::Screen::SetSafeArea({{100, 0}, {1900, 1500}});
    tests::RunFrames(1);
    EXPECT_EQ(engine::RectOf(panel).Size(), Vec2(1900, 1500));
    EXPECT_EQ(engine::ScreenCentre(panel), Vec2(1050, 750));
}

TEST_F(LayoutTest, TextRunsAlongACircleAfterEveryChange) {
    Object& label =
        Build(R"({ "rect": { "size": [600, 100] }, "Text": { "text": "", "font": "fonts/CherryBomb-Regular" },
        "Utils.TextOnACircle": { "radius": 500, "arcDegrees": 90 } })",
              canvas);
    auto& text = *label.Get<engine::Text>();
    // Two lengths in turn show that the text is bent anew each time and that both fill the same
    // arc.
    for (const char* words : {"oooooooo", "ooooooooooooo"}) {
        text.SetText(words);
        tests::RunFrames(1);
        for (const engine::Text::Character& letter : text.Characters()) {
            // The middle between two corners at the letter's foot, which has to lie on the circle
            // of radius 500.
            const Vec3 foot = (letter.corners[0] + letter.corners[3]) * 0.5f;
            EXPECT_NEAR(glm::length(foot), 500, 5);
        }
        const Vec3 first = text.Characters().front().corners[0];
        // The angle to the left of straight up. An arc of 90 degrees centred at the top begins at
        // 45.
        EXPECT_NEAR(glm::degrees(std::atan2(-first.x, first.y)), 45, 5);
    }
}
