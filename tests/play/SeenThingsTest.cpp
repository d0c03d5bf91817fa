#include "engine/input/Touches.h"
#include "game/Enums/PombitType.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Decorations/Balloon.h"
#include "game/HubArea/House/HouseController.h"
#include "game/HubArea/Input/InputManager.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/HubArea/Toys/WardrobeAccessory.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/SavedData/DecorationSavedDataManagerBase.h"
#include "tests/play/Finger.h"
#include "tests/play/ToysPlay.h"

using namespace HubArea;
using engine::Vec2;
using engine::Vec3;
using tests::FindInScene;

namespace {

/// Home with a capsule that waits, a wardrobe and balloons. One pet stands behind the first box, another one
/// talks before the second.
struct SeenThingsTest : tests::ToysPlay {
    SeenThingsTest() {
        SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
        play.SavedPets().AddAdult(PombitType::Momo);
        play.SavedPets().AddAdult(PombitType::Bibi);
        saved.DecorationsData().SetUnpackedGiftboxId(static_cast<int>(Decorations::DecorationType::Balloon));
        saved.HubData().inventory.Add(SavedData::InventoryCapsuleData{PombitType::Momo, 3600});
        saved.PlayerData().SetCoins(100);
        Enter(HubAreaType::Home, {ToyType::HomeWardrobe});
        InputManager& input = FindInScene<InputManager>();
        input.CharHandler().CapsuleTouchStarted.Subscribe(&Toys(),
                                                          [this](CapsuleController&) { answer = "capsule"; });
        input.GiftBoxHandler().TouchEnded.Subscribe(&Toys(), [this](Toys::GiftBox&) { answer = "box"; });
        input.HouseHandler().TouchEnded.Subscribe(&Toys(),
                                                  [this](InteractableWorldObject&) { answer = "house"; });
    }

    static Toys::GiftBox& Box(size_t number) { return *Toys().Gifts().Closed()[number]; }

    /// Taps at a place in the plane of the thing and gives what comes of it.
    std::string Tap(const engine::Component& thing, Vec2 place) {
        FindInScene<CameraMove>().MoveCameraToX(thing.GetTransform().Position().x);
        play.driver.Run(1.5f);
        play.Pets()[0]->SetPos(Box(0).GetTransform().Position() + Vec3(0.7f, 0, 0.7f), 0);
        play.Pets()[1]->SetPos(Box(1).GetTransform().Position() + Vec3(-1.3f, 0, -2), 0);
        play.driver.Run(0.2f);
        play.Pets()[1]->GetTalkBubble().ShowGenericBubble(BubbleBaseType::Talk, BubbleTypeShared::Heart);
        play.driver.Run(0.5f);
        answer = "nothing";
        const Vec3 point = thing.GetTransform().ToWorld({place, 0});
        tests::Finger(play.driver).Tap(Vec2(engine::Camera::Main()->WorldToScreen(point)));
        FindInScene<UIManager>().Popups().CloseAllPopups(false);
        return answer;
    }

    std::string answer;
};

}  // namespace

TEST_F(SeenThingsTest, AnswerWhereTheyAreSeen) {
    const auto& capsule = *FindInScene<House::HouseController>().CapsuleSpots()[0]->CharCapsule();
    auto& hatStand = FindInScene<WardrobeAccessory>();
    const TalkBubble& bubble = play.Pets()[1]->GetTalkBubble();
    const auto& balloon = *engine::World::Instance().SceneRoot().GetAllInChildren<Decorations::Balloon>()[1];
    const struct {
        const char* what;
        const engine::Component& thing;
        Vec2 place;
        const char* answer;
    } cases[] = {
        {"the top of the glass", capsule, {0, 1.45f}, "capsule"},
        {"the time", capsule, {-0.7f, -0.2f}, "capsule"},
        {"the price to skip it", capsule, {0, -0.7f}, "capsule"},
        {"a box at which a pet tugs", Box(0), {0.4f, 1.4f}, "box"},
        {"its price", Box(0), {1.4f, 0.7f}, "box"},
        {"a talk bubble before a box", bubble, {0.3f, 1}, "nothing"},
        {"the box beside it", Box(1), {0.9f, 0.3f}, "box"},
        {"a balloon beside the house", balloon, {0.3f, 2.5f}, "nothing"},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(Tap(each.thing, each.place), each.answer) << each.what;
    }
    Tap(hatStand, {0, 3});
    EXPECT_TRUE(hatStand.Owner().GetInChildren<engine::SkeletonRenderer>()->IsPlaying("SideOnClick"));
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_F(SeenThingsTest, SellNothingToASwipeThatEndsOnAButtonWithinOneFrame) {
    LookAt(Box(0));
    play.driver.Press(PlaceOf(Box(0)));
    engine::Touches::Move(0, Playthrough::Driver::PointOf("ClawButton"));
    play.driver.Release();
    EXPECT_EQ(answer, "");
}
