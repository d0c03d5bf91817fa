#include <gtest/gtest.h>

#include "engine/colliders/Colliders.h"
#include "game/Enums/PombitType.h"
#include "game/HubArea/House/HouseController.h"
#include "game/HubArea/Input/TouchTags.h"
#include "game/HubArea/Toys/GiftBox.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/HubArea/View/CameraMove.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/Utils/TempDataManager.h"
#include "tests/Folder.h"
#include "tests/play/HubPlay.h"

namespace {

using engine::Vec2;
using Enums::PombitType;
using Playthrough::Driver;
using SavedData::SavedDataManager;
using tests::FindInScene;
using tests::HubPlay;

constexpr int COINS = 100;

SavedDataManager& Saved() {
    return SavedDataManager::Instance();
}

/// A child that goes on tapping when its first tap has been answered. It plays on a phone.
struct TapSeriesTest : testing::Test {
    TapSeriesTest() {
        HubPlay::CompleteLessons();
        Saved().PlayerData().SetMapEnabled(true);
        Saved().PlayerData().ToggleAreaLock(Enums::HubAreaType::Yard, true);
        Saved().PlayerData().SetLastDailyRewardDay(1);
        Saved().PlayerData().SetLastDailyRewardDateTime(engine::Time::LocalNow());
        HubPlay::SavedPets().AddAdult(PombitType::Momo);
        play.Enter();
    }
    ~TapSeriesTest() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    void Tap(Vec2 place, float pace) {
        constexpr float PRESS = 0.07f;
        constexpr float FRAME = engine::Time::STEP;  // which lifting the finger takes
        play.driver.Press(place);
        play.driver.Run(PRESS);
        play.driver.Release();
        play.driver.Run(pace - PRESS - 2 * FRAME);
    }

    /// Moves the view until such a thing stands at this place of the screen.
    void LookUntilThereIs(const engine::ColliderFilter& things, Vec2 place) {
        constexpr float FARTHEST = 30;
        for (float x = -15; x < 15; x += 0.5f) {
            FindInScene<HubArea::CameraMove>().MoveCameraToX(x);
            play.driver.Run(0.7f);
            if (engine::Colliders::FindNearest(engine::Camera::Main()->ScreenRay(place), FARTHEST, things)) {
                return;
            }
        }
        FAIL() << "no " << things.tag << " stands there";
    }

    // Each brings something into view, and gives its place.

    Vec2 BringCapsule() {
        constexpr engine::Vec3 TOP{0, 1.2f, 0};  // before the house
        Saved().HubData().inventory.Add(SavedData::InventoryCapsuleData{PombitType::Momo, 0});
        play.EnterAgain();
        play.driver.Run(3);
        const auto& spots = FindInScene<HubArea::House::HouseController>().CapsuleSpots();
        const auto spot = std::ranges::find_if(spots, [](const auto& each) { return each->CharCapsule(); });
        const engine::Vec3 capsule = (*spot)->CharCapsule()->GetCenterPosition();
        return Vec2(engine::Camera::Main()->WorldToScreen(capsule + TOP));
    }
    Vec2 BringGift() {
        Saved().RewardsData().clawRewardsBox.AddCapsules({1, PombitType::Momo});
        play.EnterAgain();
        play.driver.WaitFor(
            "the gift", [] { return Driver::Find("RewardBox")->IsActive(); }, 5);
        play.driver.Run(2);
        const engine::Bounds lid = Driver::Find("RewardBox")->Get<engine::Collider>()->WorldBounds();
        return Vec2(engine::Camera::Main()->WorldToScreen({lid.Centre().x, lid.max.y, lid.Centre().z}));
    }
    Vec2 OpenBag() {
        play.EnterAgain();
        auto& popups = FindInScene<HubArea::UIManager>().Popups();
        popups.TryOpenPopup(Shared::UIElement::InventoryPopup);
        play.driver.Run(1);
        const Vec2 cross = Driver::PointOf("InventoryPopup/CloseButton");
        popups.CloseAllPopups(true);
        LookUntilThereIs(HubArea::TouchTags::HOUSE, cross);
        popups.TryOpenPopup(Shared::UIElement::InventoryPopup);
        play.driver.Run(1);
        return cross;
    }
    Vec2 LookAtDearBox() {
        Saved().PlayerData().SetMaterials(0);
        play.EnterAgain();
        for (const auto* box :
             engine::World::Instance().SceneRoot().GetAllInChildren<HubArea::Toys::GiftBox>()) {
            if (box->price == 0) {
                Saved().HubData().toys.UnlockToy(box->type);
            }
        }
        play.EnterAgain();
        auto& popups = FindInScene<HubArea::UIManager>().Popups();
        popups.TryOpenPopup(Shared::UIElement::MaterialAdPopup);
        play.driver.Run(1);
        const Vec2 button = Driver::PointOf("MaterialAdPopup/buy");
        popups.CloseAllPopups(true);
        LookUntilThereIs(HubArea::TouchTags::GIFT_BOX, button);
        return button;
    }
    Vec2 EnterDressUpRoom() {
        for (const char* hat : {"cap_star", "cap_rainbow", "beret_red"}) {
            Saved().DressUpSharedData().AddClothToInventory(hat, 1);
            Saved().DressUpSharedData().RemoveClothFromInventory(hat, 1);
        }
        Utils::TempDataManager::Instance().selectedActivityCharacter = {PombitType::Momo,
                                                                        Enums::CharType::Adult, ""};
        tests::GoTo(play.driver, Enums::Scene::DressUp);
        play.driver.Run(4);
        play.driver.Tap("HatTab");
        play.driver.Run(3);
        return Driver::PointOf("cap_star");
    }
    Vec2 OpenBasket() {
        Saved().HubData().energy.SetEnergy(5);
        tests::GoTo(play.driver, Enums::Scene::ClawMinigame);
        play.driver.Run(8);
        play.driver.Tap("InventoryButton");
        play.driver.Run(1);
        const Vec2 cross = Driver::PointOf("Inventory/Window/CloseButton");
        play.driver.Tap("Inventory/Window/CloseButton");
        play.driver.Run(3);
        Tap(cross, 3);  // the claw drives there
        play.driver.Tap("InventoryButton");
        play.driver.Run(2);
        return cross;
    }
    Vec2 FindClawButton() {
        Saved().HubData().energy.SetEnergy(5);
        play.EnterAgain();
        play.driver.WaitFor(
            "the claw", [] { return Driver::Find("ClawButton")->IsActive(); }, 20);
        play.driver.Run(1);
        return Driver::PointOf("ClawButton");
    }

    const std::filesystem::path folder = tests::MakeFolder();
    HubPlay play{folder, HubPlay::Seed(), {844, 390}};
};

}  // namespace

TEST_F(TapSeriesTest, ReachesNothingButWhatWasTappedFirst) {
    const auto isOpen = [](const char* popup) {
        const engine::Object* found = Driver::Find(popup);
        return found && found->IsActive();
    };
    const auto bag = [&] { return isOpen("InventoryPopup") ? 1 : 0; };
    const auto coins = [] { return Saved().PlayerData().Coins(); };
    const auto energy = [] { return Saved().HubData().energy.AccumulatedEnergy(); };
    struct Case {
        const char* what;
        std::function<Vec2()> bring;
        std::function<int()> count;  // what must be as it was after the first tap
        std::function<bool()> hasGone = [] { return true; };
        float seconds = 2;  // for which the child taps on after that
    };
    const auto hat = [&] {
        // It gives its place to the bought one, so that another hat comes under the finger.
        Saved().DressUpSharedData().AddClothToInventory("beanie_pompom", 1);
        return EnterDressUpRoom();
    };
    const Case cases[] = {
        {"a capsule", [&] { return BringCapsule(); }, bag},
        {"a gift", [&] { return BringGift(); }, bag, [&] { return !isOpen("RewardBox"); }, 1},
        {"the cross of the bag", [&] { return OpenBag(); }, bag, [&] { return !isOpen("InventoryPopup"); }},
        {"a dear box", [&] { return LookAtDearBox(); }, coins},
        {"a hat", hat, coins},
        {"the cross of the basket", [&] { return OpenBasket(); }, energy},
        {"the claw's button", [&] { return FindClawButton(); }, energy,
         [] { return tests::IsSceneOpen("ClawMinigame"); }, 1},
    };
    for (const Case& each : cases) {
        for (const float pace : {0.15f, 0.5f, 1.0f}) {
            SCOPED_TRACE(fmt::format("{} each {} s", each.what, pace));
            Saved().PlayerData().SetCoins(COINS);
            const Vec2 place = each.bring();
            do {
                Tap(place, pace);
            } while (!each.hasGone());
            const int before = each.count();
            for (float time = pace; time <= each.seconds; time += pace) {
                Tap(place, pace);
                ASSERT_EQ(each.count(), before) << "after " << time << " s";
            }
            tests::GoTo(play.driver, Enums::Scene::Home);
        }
    }
}

TEST_F(TapSeriesTest, LeavesTheNeighboursOfWhatWasBoughtAwake) {
    Saved().PlayerData().SetCoins(COINS);
    Tap(EnterDressUpRoom(), 3);
    const int coins = Saved().PlayerData().Coins();
    Tap(Driver::PointOf("beret_red"), 0.5f);
    EXPECT_LT(Saved().PlayerData().Coins(), coins);
    Tap(Driver::PointOf("GlassesTab"), 1);
    EXPECT_FALSE(Driver::Find("beret_red")->IsActive());
}
