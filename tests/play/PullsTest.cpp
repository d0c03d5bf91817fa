#include "engine/input/Touches.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Toys/HubObjectsManager.h"
#include "tests/play/ToysPlay.h"

using namespace HubArea;
using tests::FindInScene;

namespace {

struct PullCase {
    const char* name;
    ToyType toy;
    bool hasMate = false;  // a grown pet plays there, too
    float seconds = 0.5f;  // 0: within one frame of a slow phone
};

const PullCase CASES[] = {
    {.name = "WhoFliesHigh", .toy = ToyType::Spinner},
    {.name = "OneOfTwo", .toy = ToyType::Spinner, .hasMate = true},
    {.name = "RightBesideTheSeat", .toy = ToyType::Bath},
    {.name = "OnASlowPhone", .toy = ToyType::Spinner, .seconds = 0},
};

struct PullsTest : tests::ToysPlay, testing::WithParamInterface<PullCase> {
    static engine::Vec2 FaceOf(const CharControllerBase& pet) {
        engine::SkeletonRenderer& body = pet.Animator().SpineRenderer();
        const engine::Vec3 face = body.WorldPlaceOf(body.Data()->FindBone("face"));
        return engine::Vec2(engine::Camera::Main()->WorldToScreen(face));
    }
};

}  // namespace

TEST_P(PullsTest, BringABabyFromItsToyToASeat) {
    SavedData::CharsSavedDataManagerBase& saved = play.SavedPets(HubAreaType::Yard);
    saved.AddBlob(saved.AreaPombits()[0]);
    if (GetParam().hasMate) {
        saved.AddAdult(saved.AreaPombits()[1]);
    }
    SavedData::SavedDataManager::Instance()
        .HubData(HubAreaType::Yard)
        .food.AddFoodToInventory(Enums::FoodType::Apple, 30);  // or else nobody takes a seat
    Enter(HubAreaType::Yard, {GetParam().toy});
    CharControllerBase& baby = Pet(CharType::Blob);
    auto& objects = FindInScene<HubObjectsManager>();
    OccupiableObject& seat = *objects.OccupiableObjects().back();
    const float middle = (Toy().GetTransform().Position().x + seat.GetTransform().Position().x) / 2;
    for (int i = 0; i < 10; ++i) {
        FindInScene<CameraMove>().MoveCameraToX(middle);
        for (CharControllerBase* pet : play.Pets()) {
            pet->ClearRestrictedActions();
            Toys().TrySeat(*pet, Toy());
        }
        play.driver.Run(2 + 0.3f * static_cast<float>(i));
        play.driver.Press(FaceOf(baby));
        if (GetParam().seconds > 0) {
            play.driver.MoveTo(PlaceOf(seat), GetParam().seconds);
        } else {
            engine::Touches::Move(0, PlaceOf(seat));
        }
        play.driver.Release();
        EXPECT_TRUE(seat.IsOccupiedByChar(baby)) << "after " << i << " others";
        objects.EndWorldObjectInteraction(baby, true);
        Toys().EndToyInteraction(baby, true);
        play.driver.Run(1);
    }
}

INSTANTIATE_TEST_SUITE_P(, PullsTest, testing::ValuesIn(CASES),
                         [](const auto& info) { return info.param.name; });
