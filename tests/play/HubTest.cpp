#include <gtest/gtest.h>

#include "engine/input/Touches.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/PombitType.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/HubArea/View/CameraMove.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/Utils/TempDataManager.h"
#include "tests/Folder.h"
#include "tests/play/HubPlay.h"

using namespace HubArea;
using tests::HubPlay;

namespace {

/// A finger in Home, with the pets that a test wants.
struct HubTest : testing::Test {
    ~HubTest() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    /// Pets stand side by side before the camera, where each can be reached.
    void EnterAndLineUp() {
        play.Enter();
        play.driver.Run(1);
        LineUp();
    }
    static void LineUp() {
        for (int i = 0; i < 2; ++i) {  // at first, some places may still be taken
            float x = -5;
            for (CharControllerBase* pet : HubPlay::Pets()) {
                pet->TryClearIntentions();
                pet->SetPosToNearestWalkableCell({x += 3, 0, 8});
            }
        }
    }
    static CharControllerBase& Pet(size_t number) { return *HubPlay::Pets().at(number); }
    void Drag(const CharControllerBase& pet, const CharControllerBase& to) {
        play.driver.Press(HubPlay::PlaceOf(pet));
        play.driver.MoveTo(HubPlay::PlaceOf(to), 0.3f);
        play.driver.Release();
    }

    const std::filesystem::path folder = tests::MakeFolder();
    HubPlay play{folder};
    SavedData::CharsSavedDataManagerBase& saved = HubPlay::SavedPets();
};

}  // namespace

TEST_F(HubTest, APetFollowsTheFingerAndLandsOnTheFloor) {
    saved.AddAdult(PombitType::Momo);
    EnterAndLineUp();
    const CharControllerBase& pet = Pet(0);
    const auto place = [&] { return pet.GetTransform().Position(); };
    const GridBounds& floor = pet.Services().gridSystem.GetGridCells().CurrentGrid();

    play.driver.Press(HubPlay::PlaceOf(pet));
    play.driver.MoveTo({640, 300}, 0.3f);
    EXPECT_EQ(pet.CurrentState(), CharState::Drag);
    for (const float x : {200, 1000, 250, 640}) {
        play.driver.MoveTo({x, 300}, 1 / 60.0f);  // in the very frame
        EXPECT_NEAR(HubPlay::PlaceOf(pet).x, x, 3);
    }
    play.driver.MoveTo({640, 0}, 0.3f);
    EXPECT_EQ(place().z, floor.minMoveZ);
    play.driver.MoveTo({300, 720}, 0.3f);
    EXPECT_EQ(place().z, floor.maxMoveZ);

    // At the edge of the screen the view moves on, as far as the room goes.
    play.driver.MoveTo({1279, 300}, 0.3f);
    play.driver.Run(10);
    EXPECT_GT(engine::Camera::Main()->GetTransform().Position().x, 15);
    EXPECT_EQ(place().x, floor.maxMoveX);

    play.driver.MoveTo({700, 300}, 0.3f);
    play.driver.Release();
    play.driver.Run(1);
    EXPECT_EQ(place().y, 0);
    EXPECT_NE(pet.CurrentState(), CharState::Drag);
}

TEST_F(HubTest, APokedPetStaysWhereItIs) {
    saved.AddAdult(PombitType::Momo);
    saved.AddBlob(PombitType::Bibi);
    EnterAndLineUp();
    for (const float x : {-8.0f, 0.0f, 8.0f}) {  // at the edges of the screen, too
        for (const float z : {8.0f, 12.0f}) {
            for (size_t i = 0; i < 2; ++i) {
                for (const engine::Vec2 side : {engine::Vec2(0, 0), {0, 25}, {-15, -5}, {15, 0}}) {
                    // Both may have walked on since the last poke, one of them to where the other one stood.
                    Pet(1 - i).SetPosToNearestWalkableCell({x < 4 ? 8 : -8, 0, 9});
                    Pet(i).SetPosToNearestWalkableCell({x, 0, z});
                    const engine::Vec3 place = Pet(i).GetTransform().Position();
                    play.driver.Press(HubPlay::PlaceOf(Pet(i)) + side);
                    play.driver.Run(0.2f);
                    EXPECT_EQ(Pet(i).CurrentState(), CharState::Drag)
                        << Pet(i).Name() << " at " << x << ", " << z << " side " << side.x << " " << side.y;
                    EXPECT_TRUE(
                        Pet(i).Animator().IsAnimationPlayedOnTrack(Animation::CharAnimations::InAir01));
                    play.driver.Release();
                    EXPECT_LT(glm::distance(Pet(i).GetTransform().Position(), place), 0.01f)
                        << Pet(i).Name() << " at " << x << ", " << z;
                    play.driver.Run(0.3f);
                }
            }
        }
    }
}

TEST_F(HubTest, WhoIsCaughtInALeapComesToTheFinger) {
    saved.AddBlob(PombitType::Momo);
    EnterAndLineUp();
    CharControllerBase& pet = Pet(0);
    pet.StopAndPauseMove(true);
    play.driver.Run(0.1f);
    const float onFloor = HubPlay::PlaceOf(pet).y;
    pet.Animator().SpineRenderer().Play("OutdancesLeft", true);
    play.driver.WaitFor(
        "the leap", [&] { return HubPlay::PlaceOf(pet).y > onFloor + 60; }, 5);
    play.driver.Press(HubPlay::PlaceOf(pet));
    play.driver.MoveTo({640, 300}, 0.3f);
    EXPECT_LT(glm::distance(HubPlay::PlaceOf(pet), engine::Vec2(640, 300)), 30);
    play.driver.Release();
}

TEST_F(HubTest, APetStaysWhereItIsPut) {
    saved.AddAdult(PombitType::Momo);
    saved.AddBlob(PombitType::Bibi);
    EnterAndLineUp();
    for (const engine::Vec2 place : {engine::Vec2(980, 230), {640, 300}, {560, 390}, {860, 330}}) {
        for (size_t i = 0; i < 2; ++i) {
            Pet(1 - i).SetPosToNearestWalkableCell({16, 0, 8});
            Pet(i).SetPosToNearestWalkableCell({0, 0, 8});
            play.driver.Press(HubPlay::PlaceOf(Pet(i)));
            play.driver.MoveTo(place, 0.3f);
            const engine::Vec3 before = Pet(i).GetTransform().Position();
            Pet(1 - i).TryWalkTo(before, CellType::NonWalkable, CellType::NonWalkable);
            play.driver.Release();
            play.driver.Run(0.6f);
            EXPECT_LT(glm::distance(Pet(i).GetTransform().Position(), before), 0.01f)
                << Pet(i).Name() << " at " << place.x << ", " << place.y;
        }
    }
}

TEST_F(HubTest, APetThatIsDroppedOnTheHouseOpensWhatIsInThere) {
    saved.AddAdult(PombitType::Momo);
    EnterAndLineUp();
    play.driver.Press(HubPlay::PlaceOf(Pet(0)));
    play.driver.MoveTo(play.driver.PointOf("House"), 0.5f);
    play.driver.Release();
    play.driver.Run(0.05f);
    EXPECT_TRUE(tests::FindInScene<UIManager>().IsAnyPopupOpen());
}

TEST_F(HubTest, ABubbleChangesSidesWhereItWouldHideAFace) {
    saved.AddAdult(PombitType::Momo);
    saved.AddAdult(PombitType::Bibi);
    EnterAndLineUp();
    for (const float x : {1, -1, 6}) {
        Pet(0).GetTransform().SetPosition({0, 0, 8});
        Pet(1).GetTransform().SetPosition({x, 0, 10});
        Pet(0).GetTalkBubble().ShowGenericBubble(BubbleBaseType::Talk, BubbleTypeShared::Heart);
        EXPECT_EQ(Pet(0).GetTalkBubble().Owner().GetInChildren<engine::SpriteRenderer>()->flipX, x == 1);
    }
}

TEST_F(HubTest, APetDroppedOnABusyOneLandsBesideItAndKeepsThePlace) {
    saved.AddAdult(PombitType::Momo);
    saved.AddAdult(PombitType::Bibi);
    EnterAndLineUp();
    Pet(1).StopAndPauseMove(true);
    Drag(Pet(0), Pet(1));
    play.driver.Run(0.7f);
    const engine::Vec3 place = Pet(0).GetTransform().Position();
    EXPECT_EQ(Pet(0).CurrentState(), CharState::Idle);
    EXPECT_GT(glm::distance(place, Pet(1).GetTransform().Position()), 1);
    const GridCells& cells = Pet(0).Services().gridSystem.GetGridCells();
    EXPECT_TRUE(cells.TryGetCell(cells.GetCellPosition(place))->isOccupied);
}

TEST_F(HubTest, APetInTheHandStaysThereWhoeverCelebrates) {
    saved.AddAdult(PombitType::Momo);
    saved.AddAdult(PombitType::Bibi);
    EnterAndLineUp();
    play.driver.Press(HubPlay::PlaceOf(Pet(0)));
    play.driver.MoveTo({640, 250}, 0.3f);
    const engine::Object& scene = engine::World::Instance().SceneRoot();
    scene.GetInChildren<PombitsManager>()->StartCelebrationInArea(*scene.GetInChildren<CelebrationArea>());
    play.driver.Run(3);
    EXPECT_TRUE(Pet(1).IsCelebrating());
    EXPECT_EQ(Pet(0).CurrentState(), CharState::Drag);
    play.driver.Release();
    play.driver.Run(1);
    EXPECT_FALSE(Pet(0).IsCelebrating());
}

TEST_F(HubTest, TwoBabiesBecomeAGrownPetAndChargeTheBattery) {
    saved.AddBlob(PombitType::Momo);
    saved.AddBlob(PombitType::Momo);
    EnterAndLineUp();
    Drag(Pet(0), Pet(1));
    play.driver.Run(3);
    ASSERT_EQ(HubPlay::Pets().size(), 1);
    EXPECT_EQ(Pet(0).GetCharType(), CharType::Adult);
    EXPECT_EQ(saved.Blobs().Get(PombitType::Momo), 0);
    EXPECT_EQ(saved.Adults().Get(PombitType::Momo), 1);
    EXPECT_GT(SavedData::SavedDataManager::Instance().HubData().energy.Energy(), 0);
}

TEST_F(HubTest, APetThatIsDroppedOnAStrangerMakesFriends) {
    saved.AddAdult(PombitType::Momo);
    saved.AddAdult(PombitType::Bibi);
    EnterAndLineUp();
    Drag(Pet(0), Pet(1));
    EXPECT_NE(Pet(0).GetCurrentIntention(), IntentionType::None);
    play.driver.WaitFor(
        "the end", [] { return Pet(0).IsCharacterFree() && Pet(1).IsCharacterFree(); }, 30);
    EXPECT_EQ(HubPlay::Pets().size(), 2);
    for (const CharControllerBase* pet : HubPlay::Pets()) {
        EXPECT_FALSE(pet->IsHintEnabled() || pet->IsMovementPaused()) << pet->Name();
    }
}

TEST_F(HubTest, ClothesOfMergedPetsHangInTheWardrobe) {
    SavedData::DressUpDataManagerBase& outfits = SavedData::SavedDataManager::Instance().DressUpData();
    SavedData::DressUpSharedDataManager& wardrobe =
        SavedData::SavedDataManager::Instance().DressUpSharedData();
    const std::vector<std::pair<ClothType, std::string>> clothes = {{ClothType::Shoes, "shoes_slippers"},
                                                                    {ClothType::Jacket, "jacket_denim"}};
    for (const auto& [type, cloth] : clothes) {
        wardrobe.AddClothToInventory(cloth, 2);
        saved.AddAdult(PombitType::Momo);
        saved.AddBlob(PombitType::Bibi);
        for (const auto& [kind, form] :
             {std::pair(PombitType::Momo, CharType::Adult), std::pair(PombitType::Bibi, CharType::Blob)}) {
            outfits.SaveOutfit(form, outfits.AddNewClothSet(kind, form), {{type, cloth}});
        }
    }
    EnterAndLineUp();
    const std::string dragged = Pet(0).clothSetId;
    Drag(Pet(0), Pet(1));
    play.driver.Run(2);
    EXPECT_EQ(Pet(0).clothSetId, dragged);
    EXPECT_EQ(outfits.GetClothSetIds(CharType::Adult), std::vector{dragged});

    LineUp();
    Drag(Pet(1), Pet(2));
    play.driver.Run(2);
    EXPECT_EQ(saved.Adults().Get(PombitType::Bibi), 1);
    EXPECT_TRUE(outfits.GetClothSetIds(CharType::Blob).empty());
    EXPECT_EQ(wardrobe.GetAmount("shoes_slippers") + wardrobe.GetAmount("jacket_denim"), 3);
}

TEST_F(HubTest, APetInNewClothesShowsThemToThePlayer) {
    SavedData::DressUpDataManagerBase& outfits = SavedData::SavedDataManager::Instance().DressUpData();
    for (const PombitType kind : saved.AreaPombits()) {
        saved.AddAdult(kind);
        saved.AddBlob(kind);
    }
    const std::string outfit = outfits.AddNewClothSet(PombitType::Momo, CharType::Adult);
    outfits.SaveOutfit(CharType::Adult, outfit, {{ClothType::Shoes, "shoes_sandals"}});
    Utils::TempDataManager::Instance().hasReturnedFromDressUp = true;
    Utils::TempDataManager::Instance().characterDressUpShowOffData = {PombitType::Momo, CharType::Adult,
                                                                      outfit};
    play.Enter();
    const CharControllerBase& pet =
        **std::ranges::find(HubPlay::Pets(), outfit, &CharControllerBase::clothSetId);
    EXPECT_EQ(pet.CurrentState(), CharState::DressUpClothesShowOff);
    EXPECT_NEAR(HubPlay::PlaceOf(pet).x, 640, 10);
    for (const CharControllerBase* other : HubPlay::Pets()) {
        const engine::Vec3 way = pet.GetTransform().Position() - other->GetTransform().Position();
        EXPECT_FALSE(way.z > 0 && glm::length(way) < 1.9f) << other->Name() << " stands before it";
    }
    play.driver.Run(2);
    EXPECT_TRUE(pet.Animator().IsAnimationPlayedOnTrack(Animation::CharAnimations::DressUpIdle02));
    play.driver.WaitFor(
        "an end", [&] { return pet.IsCharacterFree(); }, 10);
}

TEST_F(HubTest, PetsThatAreNotShownWaitTheirTurn) {
    const auto countSaved = [&] {
        int count = 0;
        for (const PombitType kind : saved.AreaPombits()) {
            count += saved.Blobs().Get(kind) + saved.Adults().Get(kind);
        }
        return count;
    };
    for (size_t i = 0; i < 35; ++i) {
        saved.AddBlob(saved.AreaPombits()[i % 5]);
    }
    play.Enter();
    auto& manager = tests::FindInScene<PombitsManager>();
    auto& camera = tests::FindInScene<CameraMove>();
    EXPECT_EQ(manager.Pombits().size(), 30);
    for (const float x : {-20, 20, -20, 20}) {
        camera.MoveCameraToX(x);
        play.driver.Run(3);
        const PombitType kind = Pet(0).pombitType;
        const auto twin = std::ranges::find_if(manager.Pombits(), [&](const CharControllerBase* pet) {
            return pet != &Pet(0) && pet->pombitType == kind && pet->GetCharType() == Pet(0).GetCharType();
        });
        ASSERT_NE(twin, manager.Pombits().end());
        ASSERT_TRUE(manager.MergePombits(Pet(0), **twin, nullptr, nullptr));
        play.driver.Run(1);
        EXPECT_EQ(manager.PombitsCount(), countSaved());
        EXPECT_GE(manager.Pombits().size(), 29);
    }
    EXPECT_EQ(countSaved(), 31);
}

TEST_F(HubTest, LeavingWithAPetInTheHandLosesNothing) {
    saved.AddBlob(PombitType::Momo);
    EnterAndLineUp();
    play.driver.Press(HubPlay::PlaceOf(Pet(0)));
    play.driver.MoveTo({640, 300}, 0.1f);
    engine::BackPressed().Raise();
    play.driver.Run(3);
    play.driver.Release();
    play.Enter();
    EXPECT_EQ(HubPlay::Pets().size(), 1);
}

TEST_F(HubTest, PetsGetWetInTheShallowsOfTheBeach) {
    SavedData::CharsSavedDataManagerBase& pets = HubPlay::SavedPets(HubAreaType::Beach);
    pets.AddBlob(pets.AreaPombits().front());
    play.Enter(HubAreaType::Beach);
    for (const float z : {9.0f, 5.5f, 9.0f}) {
        Pet(0).SetPosToNearestWalkableCell({0, 0, z});
        play.driver.Run(0.1f);
        EXPECT_EQ(Pet(0).Owner().FindChild("body/ripple")->IsActive(), z < 6) << z;
    }
}
