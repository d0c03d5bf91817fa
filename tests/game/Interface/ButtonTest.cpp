#include "engine/content/FieldReader.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "tests/game/Interface/InterfaceStage.h"

using testing::Contains;
using testing::ElementsAre;
using tests::TakeNotes;

namespace {

class ButtonTest : public tests::InterfaceStage {
protected:
    ButtonTest() {
        const auto note = [](const char* word) { return [word] { tests::Notes().push_back(word); }; };
        button->PressedDown.Subscribe(button, note("down"));
        button->PressedUp.Subscribe(button, note("up"));
        button->Clicked.Subscribe(button, note("click"));
    }

    float Scale() const { return button->GetTransform().LocalScale().x; }

    Shared::BaseUIButton* button = Place("GreenButton").Get<Shared::BaseUIButton>();
};

}  // namespace

TEST_F(ButtonTest, ShrinksUnderTheFingerAndClicksOnceForAllFingersOnIt) {
    Press(button->Owner(), 0);
    Press(button->Owner(), 1);
    tests::RunSeconds(0.5f);
    EXPECT_FLOAT_EQ(Scale(), 0.8f);
    EXPECT_TRUE(button->IsPressed());
    TakeNotes();
    Lift(0);
    EXPECT_THAT(TakeNotes(), ElementsAre("up", "click"));
    Lift(1);
    EXPECT_THAT(TakeNotes(), ElementsAre("up"));
    tests::RunSeconds(0.5f);
    EXPECT_FLOAT_EQ(Scale(), 1);
}

TEST_F(ButtonTest, ClicksByHoldingOnce) {
    engine::FieldReader("test", "").ReadField("isClickedByHolding", true, *button);
    Press(button->Owner());
    tests::RunSeconds(2.1f);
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
    EXPECT_FLOAT_EQ(Scale(), 1);
    EXPECT_THAT(TakeNotes(), testing::Not(Contains("click")));
}

TEST_F(ButtonTest, PopsUpToItsOwnSizeAlsoTheFirstTime) {
    engine::Object& hidden =
        engine::Object::Create("hidden", canvas, std::make_unique<engine::RectTransform>());
    hidden.SetActive(false);
    auto& first = *Place("GreenButton", {0, 0}, &hidden).Get<Shared::BaseUIButton>();
    first.GetTransform().SetScale(0);
    hidden.SetActive(true);
    first.PlayAppearAnimation();
    tests::RunSeconds(0.6f);
    EXPECT_FLOAT_EQ(first.GetTransform().LocalScale().x, 1);
}
