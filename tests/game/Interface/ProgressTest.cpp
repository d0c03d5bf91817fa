/*
 * Checks what the merge bar and the collection page show for given saved pets, and how the cards
 * answer a tap. The saved game is the source: tests write pets to it, and a progress manager turns
 * them into states that the bar or the page displays. A later change in the saved game therefore
 * needs two steps, first UpdateProgress on the manager and then the update method of the bar or
 * page.
 */
#include <set>

#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/Shared/Interface/Collection/FullProgressionContext.h"
#include "game/Shared/Interface/MergeBar/MergeProgressBar.h"
#include "tests/game/Interface/InterfaceStage.h"

using Enums::HubAreaType;
using Enums::PombitType;

namespace {

/// What the merge progress bar and the collection tell of the player's pets.
class ProgressTest : public tests::InterfaceStage {
protected:
    /// The graphics that are seen on each milestone, by their first letters.
    static std::string Look(const engine::Object& bar) {
        // Each milestone adds the letters of its visible parts and a space: "a b cm " is an adult,
        // a blob, and a capsule with a mark. The four parts begin with different letters, so the
        // result is unambiguous.
        std::string look;
        for (const auto& milestone : bar.FindChild("frame/fill")->Children()) {
            for (const char* part : {"capsule", "blob", "adult", "mark"}) {
                if (milestone->FindChild(part)->IsSwitchedOn()) {
                    look += part[0];
                }
            }
            look += ' ';
        }
        return look;
    }
};

}  // namespace

TEST_F(ProgressTest, TheBarShowsEachPetInItsFormAndFillsUpToTheLastAdult) {
    auto& pets = Saved().CharsData(HubAreaType::Home);
    pets.AddAdult(PombitType::Momo);
    pets.AddBlob(PombitType::Bibi);
    Shared::MergeProgressDataManager progress({PombitType::Momo, PombitType::Bibi, PombitType::Lulu},
                                              HubAreaType::Home);
    auto& bar = *Place("MergeProgressBar").Get<Shared::MergeProgressBar>();
    const auto* fill = bar.Owner().FindChild("frame/fill")->Get<engine::Image>();
    bar.Init(progress, nullptr);
    // True means that something changed. The same call after the animation returns false, since
    // the saved pets are still the same.
    EXPECT_TRUE(bar.TryUpdateMilestones(true));
    EXPECT_EQ(Look(bar.Owner()), "a b cm ") << "nobody whom the player knows is missing at first";
    bar.ShowTemporarily();
    tests::RunSeconds(3);
    EXPECT_EQ(Look(bar.Owner()), "a b cm ");
    // The three milestones stand at 200, 620 and 1040 of 1072, and the fill ends at the first
    // because only that pet is an adult. Once the second has grown up it ends at 620.
    EXPECT_NEAR(fill->fillAmount, 200 / 1072.0f, 0.001f);
    EXPECT_FALSE(bar.TryUpdateMilestones(true));

    pets.AddAdult(PombitType::Bibi);
    // The manager does not follow the saved game by itself; without this call the bar would find
    // nothing new.
    progress.UpdateProgress();
    EXPECT_TRUE(bar.TryUpdateMilestones(true));
    bar.PlayMilestoneHintAnimation(PombitType::Bibi);  // before the pet has changed
    tests::RunSeconds(2.5f);
    EXPECT_EQ(Look(bar.Owner()), "a a cm ");
    EXPECT_NEAR(fill->fillAmount, 620 / 1072.0f, 0.001f);
    // Nothing here hides the bar, so it has to go away by itself after the hint.
    EXPECT_FALSE(bar.Owner().IsActive());
}

TEST_F(ProgressTest, TheBarHasRoomForAnyNumberOfKinds) {
    for (const size_t count : {4u, 6u}) {
        std::vector<PombitType> kinds = SavedData::AreaPombits(HubAreaType::Home);
        // Cuts the list or pads it with Momo, so the counts hold however many kinds the area has.
        kinds.resize(count, PombitType::Momo);
        const Shared::MergeProgressDataManager progress(kinds, HubAreaType::Home);
        auto& bar = *Place("MergeProgressBar").Get<Shared::MergeProgressBar>();
        bar.Init(progress, nullptr);
        const auto& milestones = bar.Owner().FindChild("frame/fill")->Children();
        ASSERT_EQ(milestones.size(), count);
        EXPECT_NEAR(engine::RectOf(*milestones.front()).AnchoredPosition().x, 200, 0.01f);
        // The ends stay fixed and only the gaps change: 840 / 3 = 280 for four kinds, 840 / 5 =
        // 168 for six.
        EXPECT_NEAR(engine::RectOf(*milestones.back()).AnchoredPosition().x, 1040, 0.01f);
    }
}

TEST_F(ProgressTest, ACardIsCollectedWhenItsPetHasGrownUpInItsArea) {
    Saved().CharsData(HubAreaType::Yard).AddAdult(PombitType::Mossi);
    Saved().CharsData(HubAreaType::Yard).AddBlob(PombitType::Twiggi);
    const auto characters = Characters();
    auto& page = *Place("FullCollection").Get<Shared::FullProgressionContext>();
    page.Init(*characters, {});
    const auto collected = [&] {
        std::string names;
        for (const auto& card : page.Elements()) {
            // A pet that is still a blob does not count, so Twiggi is missing from the first list
            // and joins it after growing up.
            if (card->CurrentState() == Shared::MilestoneState::PombitCardUnlocked) {
                names += engine::NameOf(card->Type()) + ' ';
            }
        }
        return names;
    };
    EXPECT_EQ(collected(), "Mossi ");
    Saved().CharsData(HubAreaType::Yard).AddAdult(PombitType::Twiggi);
    // The page was set up with this same holder, so refreshing the area's progress here is what
    // lets the page's update see the new adult.
    characters->MergeProgression(HubAreaType::Yard).UpdateProgress();
    page.UpdateCollectionMilestones();
    EXPECT_EQ(collected(), "Mossi Twiggi ");
}

TEST_F(ProgressTest, EveryKindAnswersATapInItsOwnWayAndPlaysItToTheEnd) {
    for (const auto& area : engine::EnumMembers<HubAreaType>()) {
        for (const PombitType type : SavedData::AreaPombits(area.value)) {
            Saved().CharsData(area.value).AddAdult(type);
        }
    }
    const auto characters = Characters();
    auto& page = *Place("FullCollection").Get<Shared::FullProgressionContext>();
    page.Init(*characters, {});
    std::set<std::string> answers;
    for (const auto& card : page.Elements()) {
        const auto part = [&](const char* name) {
            return card->Owner().FindChild("button/window")->FindChild(name)->Get<engine::SkeletonGraphic>();
        };
        auto& clicked = card->Owner().FindChild("button")->Get<Shared::BaseUIButton>()->Clicked;
        // Raised directly, without a touch, so the card need not be within reach of a finger on
        // the screen.
        clicked.Raise();
        const engine::TrackEntryPtr answer = part("pombit")->Animations().Current(0);
        answers.insert(answer->animation->Name());
        tests::RunSeconds(1);
        clicked.Raise();
        // Compares the track entry and not the animation's name, so starting the same animation
        // again would fail too.
        EXPECT_EQ(part("pombit")->Animations().Current(0), answer);
        // Not every animation of a pet has a counterpart for its things. Where there is one, both
        // need the same number of other forms, or the two would drift apart when forms are chosen.
        if (const auto things = part("things")->Data()->FindAnimation(answer->animation->Name())) {
            EXPECT_EQ(things->OtherForms().size(), answer->animation->OtherForms().size())
                << things->Name() << ": pet and things would soon play different scenes";
        }
    }
    // The set drops duplicates, so equal sizes mean that no two kinds share an answer.
    EXPECT_EQ(answers.size(), page.Elements().size());
}

TEST_F(ProgressTest, AShadowPeepsOutAndIsStillAgain) {
    const auto characters = Characters();
    auto& page = *Place("FullCollection").Get<Shared::FullProgressionContext>();
    page.Init(*characters, {});
    // No pet has been saved in this test, so the first card still shows a shadow.
    const engine::Object& card = page.Elements()[0]->Owner();
    auto& shadow = *card.FindChild("button/window/pombit")->Get<engine::SkeletonGraphic>();
    card.FindChild("button")->Get<Shared::BaseUIButton>()->Clicked.Raise();
    EXPECT_TRUE(shadow.Animations().Current(0));
    tests::RunSeconds(8);
    // An empty track shows that the animation has ended and was not left looping.
    EXPECT_FALSE(shadow.Animations().Current(0));
}
