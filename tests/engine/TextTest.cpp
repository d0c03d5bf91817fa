/*
 * Checks how text is turned into letters, lines and corners. Read fills a Text from JSON fields as
 * content would, Rebuild lays it out in a box of 400 by 300, and the tests then look at lines,
 * sizes, corners or drawn vertices. The layout is read after a Rebuild, since changing a field
 * alone does not renew it.
 */
#include "engine/interface/Text.h"

#include <gmock/gmock.h>

#include "engine/content/FieldReader.h"
#include "engine/interface/Canvas.h"
#include "tests/engine/Stage.h"

using engine::Object;
using engine::RectTransform;
using engine::Text;
using engine::Vec2;
using testing::ElementsAre;
using testing::FloatNear;

namespace {

struct TextTest : testing::Test {
    TextTest() { rect.SetSize({400, 300}); }

    void Read(const std::string& fields) {
        engine::Json json = engine::ParseJson(fields);
        json["font"] = "fonts/Dosis-ExtraBold";
        engine::FieldReader("test", "").ReadFields(json, text);
    }

    // What stands on each line.
    std::vector<std::string> Lines() {
        // The list is sized by the layout's own lines, so a line without letters shows up as an
        // empty string. The cast to char suits plain ASCII texts only.
        text.Rebuild();
        std::vector<std::string> lines(text.Lines().size());
        for (const Text::Character& each : text.Characters()) {
            lines[static_cast<size_t>(each.line)] += static_cast<char>(each.letter.code);
        }
        return lines;
    }

    // The order of these three matters: rect and text are both taken from object, and the
    // constructor's body then sizes rect.
    Object& object = Object::Create("Text", nullptr, std::make_unique<RectTransform>());
    RectTransform& rect = engine::RectOf(object);
    Text& text = object.Add<Text>();
};

}  // namespace

TEST(LettersTest, TagsAreTakenOutAndEverythingElseStays) {
    // Two closed tags vanish, the bytes of é and € become one letter each, the unknown tag <b>
    // stays as text, and the invalid byte FF becomes U+FFFD.
    const std::vector<engine::Letter> letters =
        engine::ReadLetters("<mspace=0.4em>1:</mspace><color=#ff000080>\xC3\xA9</color>\xE2\x82\xAC <b>\xFF");
    std::u32string codes;
    for (const engine::Letter& each : letters) {
        codes += each.code;
    }
    EXPECT_TRUE(codes == U"1:\u00E9\u20AC <b>\uFFFD");
    EXPECT_FLOAT_EQ(letters[1].fixedWidth, 0.4f);
    EXPECT_EQ(letters[2].fixedWidth, 0);
    EXPECT_EQ(letters[2].color, (engine::Color{1, 0, 0, 128 / 255.0f}));
    // The letter after the closing tag has no colour of its own again.
    EXPECT_FALSE(letters[3].color);
    // With false, tags are not read, so all 17 characters remain.
    EXPECT_EQ(engine::ReadLetters("<color=#00000000>", false).size(), 17) << "what people typed is all seen";
}

TEST_F(TextTest, BreaksBetweenWordsWhenWrapping) {
    struct Case {
        std::string text;
        std::vector<std::string> lines;
    };
    // The doubled backslash leaves \n for the JSON parser to turn into a line break. Empty text
    // still has one line, and a long word is kept whole while what follows moves down.
    const Case cases[] = {
        {"one", {"one"}},
        {"", {""}},
        {"one\\n\\ntwo", {"one", "", "two"}},
        {"one two three four five", {"one two three", "four five"}},
        {"Rindfleischetikettierung at last", {"Rindfleischetikettierung", "at last"}},
    };
    for (const Case& each : cases) {
        Read(R"({ "size": 60, "isWrapping": true, "text": ")" + each.text + "\" }");
        EXPECT_EQ(Lines(), each.lines);
    }
}

TEST_F(TextTest, MeasuresWhatItNeeds) {
    Read(R"({ "size": 60, "text": "<mspace=0.5em>12:34" })");
    // Five characters of half an em at size 60: 5 * 30 = 150.
    EXPECT_FLOAT_EQ(text.PreferredWidth(), 150);
    const float lineHeight = text.PreferredHeight();
    EXPECT_NEAR(lineHeight, 60 * 1.26f, 1);
    Read(R"({ "size": 60, "isWrapping": true, "lineSpacing": 0.5, "text": "one two three four five" })");
    // Two lines at a spacing of 0.5: one full height plus half of another.
    EXPECT_FLOAT_EQ(text.PreferredHeight(), lineHeight * 1.5f);
}

TEST_F(TextTest, ShrinksUntilItFits) {
    Read(R"({ "size": 200, "smallestSize": 10, "isAutoSized": true, "text": "Collection" })");
    text.Rebuild();
    // One line within 4 units of the box's width, so the size shrinks no further than it must.
    // Without auto-sizing the same word is over 600 wide.
    EXPECT_THAT(text.Lines(), ElementsAre(testing::Field(&engine::Rect::size,
                                                         testing::Field(&Vec2::x, FloatNear(400, 4)))));
    text.SetAutoSized(false);
    text.Rebuild();
    EXPECT_GT(text.Lines()[0].size.x, 600);
}

TEST_F(TextTest, CapitalsStandInTheMiddle) {
    for (const float alignment : {0.0f, 0.5f, 1.0f}) {
        Read(fmt::format(R"({{ "size": 100, "text": "H", "alignment": [{0}, {0}] }})", alignment));
        text.Rebuild();
        const auto& corners = text.Characters()[0].corners;
        const Vec2 middle = Vec2(corners[0] + corners[2]) * 0.5f;
        // The room left over is shared out by alignment, measured from the middle of the box: 0
        // gives minus half of it, 0.5 nothing, 1 plus half. corners[0] and corners[2] lie
        // diagonally, so their mean is the letter's middle.
        const Vec2 room = Vec2(400, 300) - text.Lines()[0].size;
        EXPECT_NEAR(middle.x, room.x * (alignment - 0.5f), 1);
        EXPECT_NEAR(middle.y, room.y * (alignment - 0.5f), 1);
    }
}

TEST_F(TextTest, KeepsBentLettersUntilItChanges) {
    Read(R"({ "text": "round" })");
    auto& canvas = object.Add<engine::Canvas>();
    canvas.kind = engine::CanvasKind::World;
    EXPECT_TRUE(text.HasChanged());
    text.Rebuild();
    EXPECT_FALSE(text.HasChanged());
    // Corners may be moved by hand after a Rebuild. Draw uses them as they are while the text is
    // unchanged: five letters with four vertices each, the first at the moved corner.
    text.Characters()[0].corners[0] = {1, 2, 3};

    engine::DrawList list;
    text.Draw(list, engine::WHITE);
    EXPECT_EQ(list.Vertices().size(), 20);
    EXPECT_EQ(list.Vertices()[0].position, engine::Vec3(1, 2, 3));

    text.SetText("square");
    // After a change Draw lays the letters out anew, which discards the moved corner, yet
    // HasChanged stays true until Rebuild is called.
    text.Draw(list, engine::WHITE);
    EXPECT_TRUE(text.HasChanged());
    EXPECT_NE(text.Characters()[0].corners[0], engine::Vec3(1, 2, 3));
}
