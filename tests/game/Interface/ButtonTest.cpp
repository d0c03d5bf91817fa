/*
 * Drives one button, copied from the GreenButton template, with simulated fingers and checks its
 * size and its events. The fixture subscribes to the button's three events, and each handler
 * leaves a word in the shared notes. A test presses, lets time run, lifts and then takes the
 * notes, so their content and order tell what the button raised since they were last taken.
 */
#include "engine/content/FieldReader.h"
#include "engine/interface/ScrollView.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "tests/game/Interface/InterfaceStage.h"

using engine::Vec2;
using testing::Contains;
using testing::ElementsAre;
using tests::TakeNotes;

namespace {

class ButtonTest : public tests::InterfaceStage {
protected:
    ButtonTest() {
        // The handler keeps only the pointer to the word, which is enough because string literals
        // live as long as the program.
        const auto note = [](const char* word) { return [word] { tests::Notes().push_back(word); }; };
        button->PressedDown.Subscribe(button, note("down"));
        button->PressedUp.Subscribe(button, note("up"));
        button->Clicked.Subscribe(button, note("click"));
    }

    float Scale() const { return button->GetTransform().LocalScale().x; }

    // Initialised after the base class has made the canvas and before the constructor's body
    // subscribes to the button.
    Shared::BaseUIButton* button = Place("GreenButton").Get<Shared::BaseUIButton>();
};

}  // namespace

TEST_F(ButtonTest, ShrinksUnderTheFingerAndClicksOnceForAllFingersOnIt) {
    Press(button->Owner(), 0);
    Press(button->Owner(), 1);
    tests::RunSeconds(0.5f);
    EXPECT_FLOAT_EQ(Scale(), 0.8f);
    EXPECT_TRUE(button->IsPressed());
    // Drops the notes of pressing, so that the next check sees only what lifting raises.
    TakeNotes();
    Lift(0);
    EXPECT_THAT(TakeNotes(), ElementsAre("up", "click"));
    Lift(1);
    EXPECT_THAT(TakeNotes(), ElementsAre("up"));
    tests::RunSeconds(0.5f);
    EXPECT_FLOAT_EQ(Scale(), 1);
}

TEST_F(ButtonTest, ClicksWhereverItWasPressedByAFingerThatHardlySlips) {
    const struct {
        Vec2 place;  // from its middle to its edge
        float seconds;
        Vec2 slip;  // as a share of the screen's height
        bool isClick = true;
    } cases[] = {
        {{0.97f, 0}, 0.3f, {0, 0}},
        {{-0.97f, 0.95f}, 0.5f, {0, 0}},
        {{0, 0}, 0.05f, {0, 0.03f}},
        {{0.5f, -0.5f}, 0.5f, {0.03f, 0}},
        {{0, 0.95f}, 0.05f, {0, 0.03f}},
        {{-0.97f, 0}, 0.3f, {-0.03f, 0}},
        {{0, 0.95f}, 0.3f, {0, 0.05f}, false},  // to its neighbour
    };
    engine::Object& list = engine::Object::Create("list", canvas, std::make_unique<engine::RectTransform>());
    engine::Object& content =
        engine::Object::Create("content", &list, std::make_unique<engine::RectTransform>());
    list.Add<engine::ScrollView>().content = &engine::RectOf(content);
    const Vec2 size = button->GetRect().Size();
    // The neighbour lies one button height above, where the last case's finger slides to.
    Place("GreenButton", {0, size.y});
    for (engine::Object* parent : {canvas, &content}) {
        button->Owner().SetParent(parent);
        for (const auto& each : cases) {
            // A place of 1 is the edge: 0.97 of half the width lies just inside it.
            const Vec2 start = engine::ScreenCentre(button->Owner()) + each.place * size / 2.0f;
            engine::Touches::Down(0, start);
            tests::RunSeconds(each.seconds);
            // The screen is 1536 high, so a slip of 0.03 is about 46 pixels and still clicks,
            // while 0.05 is about 77.
            engine::Touches::Move(0, start + each.slip * engine::Screen::Size().y);
            tests::RunFrames(1);
            TakeNotes();
            Lift();
            // The bool compares as 1 or 0, so a second click would fail as well as a missing one.
            EXPECT_EQ(std::ranges::count(TakeNotes(), "click"), each.isClick)
                << parent->Name() << ", pressed at " << each.place.x << " " << each.place.y << " for "
                << each.seconds << " s, slipped by " << each.slip.x << " " << each.slip.y;
            tests::RunSeconds(0.5f);
        }
    }
}

TEST_F(ButtonTest, ClicksByHoldingOnce) {
    engine::FieldReader("test", "").ReadField("isClickedByHolding", true, *button);
    Press(button->Owner());
    tests::RunSeconds(2.1f);
    // The click and the first "up" come while the finger is still down; lifting it adds another
    // "up" but no second click.
    EXPECT_THAT(TakeNotes(), ElementsAre("down", "click", "up"));
    Lift();
    EXPECT_THAT(TakeNotes(), ElementsAre("up"));
}

TEST_F(ButtonTest, IsWholeAgainWhenItComesBackAfterVanishingUnderTheFinger) {
    Press(button->Owner());
    tests::RunSeconds(0.2f);
    TakeNotes();
    button->Owner().SetActive(false);
    EXPECT_FALSE(button->IsPressed());
    button->Owner().SetActive(true);
    Lift();
    // Only the single frame of Lift has run since the return, so the size must be restored at once
    // and not by a slow animation.
    EXPECT_FLOAT_EQ(Scale(), 1);
    EXPECT_THAT(TakeNotes(), testing::Not(Contains("click")));
}

TEST_F(ButtonTest, PopsUpToItsOwnSizeAlsoTheFirstTime) {
    engine::Object& hidden =
        engine::Object::Create("hidden", canvas, std::make_unique<engine::RectTransform>());
    hidden.SetActive(false);
    auto& first = *Place("GreenButton", {0, 0}, &hidden).Get<Shared::BaseUIButton>();
    // The scale is 0 before the button is active for the first time. A button that took the scale
    // it finds then as its own size would never grow.
    first.GetTransform().SetScale(0);
    hidden.SetActive(true);
    first.PlayAppearAnimation();
    tests::RunSeconds(0.6f);
    EXPECT_FLOAT_EQ(first.GetTransform().LocalScale().x, 1);
}
