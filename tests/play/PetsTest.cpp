#include <gtest/gtest.h>

#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Grid/GridSystem.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "tests/Folder.h"
#include "tests/play/HubPlay.h"

using namespace HubArea;

namespace {

/// A pet of the real hub that waits before the camera.
struct PetTest : testing::Test {
    PetTest() {
        tests::HubPlay::SavedPets().AddAdult(PombitType::Momo);
        play.Enter();
        pet = play.Pets().front();
        pet->SetPosToNearestWalkableCell({0, 0, 8});
        ownSkin = Skin();
    }
    ~PetTest() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    std::string Skin() const { return pet->Animator().SpineRenderer().GetSkeleton().GetSkin()->Name(); }
    GridCells& Floor() const { return pet->Services().gridSystem.GetGridCells(); }

    const std::filesystem::path folder = tests::MakeFolder();
    tests::HubPlay play{folder};
    CharControllerBase* pet = nullptr;
    std::string ownSkin;
};

}  // namespace

TEST_F(PetTest, EatsUnlessAFingerTakesItAway) {
    pet->OnFoodHoverBegin();
    pet->EatFood(FoodType::Apple, false);
    play.driver.Run(0.3f);
    EXPECT_TRUE(pet->IsEating());
    EXPECT_NE(Skin(), ownSkin);
    play.driver.WaitFor(
        "an empty mouth", [&] { return !pet->IsEating(); }, 5);
    EXPECT_TRUE(pet->IsCharacterFree());
    EXPECT_EQ(Skin(), ownSkin);

    pet->EatFood(FoodType::Donut, false);
    play.driver.Run(0.3f);
    pet->OnTouchStart();
    play.driver.Run(0.1f);
    EXPECT_EQ(pet->CurrentState(), CharState::Drag);
    EXPECT_EQ(Skin(), ownSkin);
    pet->OnTouchEnd();
    play.driver.Run(1);
    EXPECT_TRUE(pet->IsCharacterFree());
}

TEST_F(PetTest, OpensItsMouthForFoodAndKeepsItsColours) {
    constexpr int EMOTION = 1;
    constexpr float PALE = 0.3f;
    engine::SkeletonRenderer& body = pet->Animator().SpineRenderer();
    const auto isAwaitingFood = [&] {
        const engine::TrackEntryPtr emotion = body.Animations().Current(EMOTION);
        return emotion && emotion->animation && emotion->animation->Name() == "OpensWide";
    };
    pet->OnFoodHoverBegin();
    play.driver.Run(3);
    EXPECT_TRUE(isAwaitingFood());
    EXPECT_LT(body.fill.a, PALE);
    pet->OnFoodHoverEnd();
    play.driver.Run(0.5f);
    EXPECT_FALSE(isAwaitingFood());
    EXPECT_EQ(body.fill.a, 0);
}

TEST_F(PetTest, ForgetsItsLifeWhenItIsPutAway) {
    pet->SetRestrictedActions(ActionRestriction::CanBeMerged);
    pet->SetCustomItemSkin(ItemTypes::Broom);
    pet->StopAndPauseMove(true);
    pet->SetMerging(true);
    pet->isToBeStashed = true;
    pet->SetPos({3, 0, 9}, 1);
    play.driver.Run(0.1f);
    const int takenCells = Floor().GetCellsCount(true);

    pet->Clear();
    EXPECT_EQ(Floor().GetCellsCount(true), takenCells - 1);
    pet->Init(PombitType::Momo, "", CharState::Eat, pet->Services());
    EXPECT_EQ(pet->CurrentState(), CharState::Idle);
    EXPECT_TRUE(pet->IsCharacterFree());
    EXPECT_FALSE(pet->IsMovementPaused() || pet->IsMerging() || pet->isToBeStashed ||
                 pet->wishes.placeTarget);
    EXPECT_FALSE(pet->IsActionRestricted(ActionRestriction::CanBeMerged));
    EXPECT_TRUE(pet->IsInteractableColliderEnabled());
    EXPECT_EQ(Skin(), ownSkin);
}

TEST_F(PetTest, DreamsOfItself) {
    auto& bubble = *pet->Owner().GetInChildren<TalkBubble>();
    const engine::SkeletonRenderer& face = *bubble.Owner().GetInChildren<engine::SkeletonRenderer>();
    bool hasDreamtOfItself = false;
    for (int i = 0; i < 40; ++i) {
        bubble.ShowAreaBubble(BubbleBaseType::Think, BubbleTypeArea::Toy);  // the wardrobe is one of them
        hasDreamtOfItself |= face.Owner().IsActive();
    }
    EXPECT_TRUE(hasDreamtOfItself);
}

TEST_F(PetTest, TurnsRoundAtTheEndOfTheRoom) {
    for (int i = 0; i < 50; ++i) {
        pet->GetTransform().SetPosition({i % 2 ? 28 : -28, 0, 10});
        ASSERT_TRUE(pet->TryForceWalk());
        EXPECT_NE(pet->TryGetTargetGridPos(), glm::ivec2(0));
        const engine::Vec3 place = pet->GetTransform().Position();
        EXPECT_LT(glm::distance(pet->FindPlaceBeside({1, 2.5f}), place), 5);
    }
}

TEST_F(PetTest, ForgetsItsWayWhenItIsLiftedBeforeTheFirstStep) {
    pet->ResumeMove(true);
    ASSERT_TRUE(pet->TryWalkTo(engine::Vec3(10, 0, 8), CellType::NonWalkable, CellType::NonWalkable));
    pet->OnTouchStart();
    play.driver.Run(0.5f);
    pet->OnTouchEnd();
    play.driver.Run(1);
    EXPECT_FALSE(pet->IsMoving());
}

TEST_F(PetTest, ComesDownAlthoughItIsInvitedToAMergeMeanwhile) {
    pet->OnTouchStart();
    play.driver.Run(0.5f);
    pet->OnTouchEnd();
    play.driver.Run(0.05f);
    ASSERT_GT(pet->Drawing().LocalPosition().y, 0);
    pet->ToggleMergeHint(true);
    play.driver.Run(0.1f);
    pet->ToggleMergeHint(false);
    play.driver.Run(0.5f);
    EXPECT_EQ(pet->Drawing().LocalPosition().y, 0);
}

TEST_F(PetTest, StaysWhereItIsPutAlthoughItWasOnItsWay) {
    pet->ResumeMove(true);
    ASSERT_TRUE(pet->TryWalkTo(engine::Vec3(10, 0, 8), CellType::NonWalkable, CellType::NonWalkable));
    play.driver.Run(1);
    ASSERT_TRUE(pet->IsMoving());
    pet->SetPosToNearestWalkableCell({-12, 0, 8});
    pet->ResumeMove(false);
    const engine::Vec3 place = pet->GetTransform().Position();
    play.driver.Run(0.3f);
    EXPECT_EQ(pet->GetTransform().Position(), place);
}
