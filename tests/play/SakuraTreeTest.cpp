#include "game/HubArea/Toys/SakuraTree.h"

#include "game/Enums/PombitType.h"
#include "tests/play/ToysPlay.h"

using namespace HubArea;

struct SakuraTreeTest : tests::ToysPlay {};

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
