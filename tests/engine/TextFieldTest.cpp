/*
 * Drives two text fields by simulated touches, keys and clipboard, and checks what each contains
 * and when an edit ends. The fixture builds both fields on a screen canvas and notes each text
 * that the first one reports through Ended. Tap chooses the field, Keyboard then types into it,
 * and TakeNotes returns and empties the notes, which are static and would otherwise reach the next
 * test.
 */
#include "engine/interface/TextField.h"

#include <gmock/gmock.h>

#include "engine/app/Clipboard.h"
#include "engine/app/Screen.h"
#include "engine/input/Touches.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"
#include "tests/engine/Stage.h"

using engine::Key;
using testing::ElementsAre;
using tests::RunFrames;
using tests::TakeNotes;

namespace Keyboard = engine::Keyboard;
namespace Touches = engine::Touches;

namespace {

struct TextFieldTest : testing::Test {
    TextFieldTest() {
        engine::Screen::SetSize({1024, 768});
        auto& canvas = engine::Object::Create("Canvas", nullptr, std::make_unique<engine::RectTransform>());
        canvas.Add<engine::Canvas>().kind = engine::CanvasKind::Screen;
        for (engine::TextField** each : {&field, &other}) {
            auto& object =
                engine::Object::Create("Field", &canvas, std::make_unique<engine::RectTransform>());
            object.Add<engine::Image>();
            *each = &object.Add<engine::TextField>();
        }
        engine::RectOf(other->Owner()).SetAnchoredPosition({0, 400});
        // Only field reports its end; edits of other leave no note.
        field->Ended.Subscribe(field, [](const std::string& text) { tests::Notes().push_back(text); });
        RunFrames(1);
    }

    // Press and release get a frame each, so that both are seen.
    static void Tap(engine::Vec2 point) {
        Touches::Down(0, point);
        RunFrames(1);
        Touches::Up(0);
        RunFrames(1);
    }

    engine::TextField* field = nullptr;
    engine::TextField* other = nullptr;
};

constexpr engine::Vec2 ON_FIELD{512, 384};
constexpr engine::Vec2 ON_OTHER{512, 584};
constexpr engine::Vec2 ELSEWHERE{20, 20};

}  // namespace

TEST_F(TextFieldTest, OnlyTheFieldThatWasTappedIsTypedInto) {
    Keyboard::Type("lost");
    Tap(ON_FIELD);
    Keyboard::Type("Möwe");
    // A second tap on the same field must not end the edit, or there would be another note at the
    // end.
    Tap(ON_FIELD);
    // Three presses turn "Möwe" into "M": the ö goes at once, though it is two bytes in UTF-8.
    Keyboard::Press(Key::Backspace);
    Keyboard::Press(Key::Backspace);
    Keyboard::Press(Key::Backspace);
    EXPECT_EQ(field->Content(), "M");
    Tap(ON_OTHER);
    Keyboard::Type("there");
    EXPECT_EQ(field->Content(), "M");
    EXPECT_EQ(other->Content(), "there");
    Tap(ELSEWHERE);
    EXPECT_FALSE(Keyboard::IsWanted());
    EXPECT_THAT(TakeNotes(), ElementsAre("M"));
}

TEST_F(TextFieldTest, AnEditEndsOnce) {
    engine::BackPressed().Subscribe(field, [] { tests::Notes().push_back("back"); });
    engine::Clipboard::SetText("pasted\n");
    Tap(ON_FIELD);
    Keyboard::Press(Key::Paste);
    // The first Return ends the edit, reporting the text without the pasted line break. The second
    // Return and the tap elsewhere find no edit to end.
    Keyboard::Press(Key::Return);
    Keyboard::Press(Key::Return);
    Tap(ELSEWHERE);
    EXPECT_THAT(TakeNotes(), ElementsAre("pasted"));
    Tap(ON_FIELD);
    Keyboard::Type(" and more");
    // While editing, Back belongs to the field: it restores "pasted" and reports that. Only the
    // next Back reaches BackPressed.
    Keyboard::Press(Key::Back);
    EXPECT_THAT(TakeNotes(), ElementsAre("pasted")) << "what was typed is taken back";
    Keyboard::Press(Key::Back);
    EXPECT_THAT(TakeNotes(), ElementsAre("back"));
    Tap(ON_FIELD);
    // Switching the object off releases the keyboard but reports no end.
    field->Owner().SetActive(false);
    EXPECT_FALSE(Keyboard::IsWanted());
    EXPECT_THAT(TakeNotes(), ElementsAre());
}
