#include "game/HubArea/Toys/SakuraTree.h"

#include "game/Enums/PombitType.h"
#include "tests/play/ToysPlay.h"

using namespace HubArea;

struct SakuraTreeTest : tests::ToysPlay {};

namespace {

int CountPlaying(engine::SkeletonRenderer& skeleton) {
    int count = 0;
    for (const int track : {0, 1, 2}) {
        const auto entry = skeleton.Animations().Current(track);
        count += entry && entry->animation ? 1 : 0;
    }
    return count;
}

}  // namespace

TEST_F(SakuraTreeTest, PetsRestInItUntilTheyAreTakenOut) {
    play.SavedPets(HubAreaType::Japan).AddBlob(PombitType::Mochimo);
    play.SavedPets(HubAreaType::Japan).AddAdult(PombitType::Mochimo);
    Enter(HubAreaType::Japan, {});
    Toys::SakuraTree& tree = tests::FindInScene<Toys::SakuraTree>();
    LookAt(tree);
    for (const CharType form : {CharType::Blob, CharType::Adult, CharType::Blob}) {
        CharControllerBase& pet = Pet(form);
        DropOnToy(pet, tree);
        ASSERT_TRUE(tree.IsOccupiedByChar(pet));
        play.driver.Run(12);
        EXPECT_TRUE(pet.IsPlacedInOccupiableObject());
        EXPECT_NE(pet.Animator().CurrentTrack(0), nullptr);
        PullOut(pet);
        EXPECT_FALSE(tree.IsOccupied());
    }
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_F(SakuraTreeTest, WhoTapsOnAndOnSeesAllThatItDoes) {
    play.SavedPets(HubAreaType::Japan).AddAdult(PombitType::Mochimo);
    Enter(HubAreaType::Japan, {});
    Toys::SakuraTree& tree = tests::FindInScene<Toys::SakuraTree>();
    LookAt(tree);
    CharControllerBase& pet = Pet(CharType::Adult);
    DropOnToy(pet, tree);
    play.driver.Run(5);
    auto& drawing = *tree.Owner().GetAllInChildren<engine::SkeletonRenderer>().front();
    ASSERT_EQ(CountPlaying(drawing), 1);
    Tap(tree);
    const auto answer = drawing.Animations().Current(2);
    ASSERT_TRUE(answer && answer->animation);
    Tap(tree);
    Tap(tree);
    EXPECT_EQ(drawing.Animations().Current(2), answer);
    play.driver.Run(0.5f);
    EXPECT_EQ(CountPlaying(pet.Animator().SpineRenderer()), 2);
    PullOut(pet);
    EXPECT_EQ(CountPlaying(pet.Animator().SpineRenderer()), 1);
    EXPECT_EQ(engine::LoggedErrors(), 0);
}
