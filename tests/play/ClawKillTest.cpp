/*
 * Plays runs of the game that may end abruptly in the middle of an action, and checks that the
 * next start finds a state that was allowed. Each run writes the allowed states to a notes file,
 * which the next one reads in Begin before it changes anything. After that it plays one of several
 * ways: set up the machine or wardrobe, arm the end, then act. While an action is under way the
 * notes hold the states before and after it; they shrink to one only when saving is done. A
 * failure found in the run itself has to stop it before a sudden end can hide it.
 */
#include <gmock/gmock.h>

#include "engine/base/Log.h"
#include "engine/content/Json.h"
#include "engine/content/Scenes.h"
#include "engine/files/DataFiles.h"
#include "engine/objects/World.h"
#include "framework/Base/SavedData.h"
#include "game/ClawMinigame/Claws/ClawControllerBase.h"
#include "game/ClawMinigame/Items/ItemsManager.h"
#include "game/ClawMinigame/Level/LevelFile.h"
#include "game/DressUp/Interface/ClothButton.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/Interface/Popups/AdPopupDataHolder.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Utils/TempDataManager.h"
#include "tests/play/Belongings.h"
#include "tests/play/Lives.h"
#include "tests/play/PresentScene.h"

// The battery runs out, the phone falls into the bath. Whatever was won or paid for before is there once.

namespace {

using Enums::HubAreaType;
using Enums::Scene;
using Shared::UIElement;
using tests::Belongings;
using tests::GoTo;
using tests::operator+;

SavedData::SavedDataManager& Saved() {
    return SavedData::SavedDataManager::Instance();
}

// ---- What the player owns, or can still win

const ClawMinigame::ItemsManager* FindItems() {
    return engine::World::Instance().SceneRoot().GetInChildren<ClawMinigame::ItemsManager>();
}

std::vector<ClawMinigame::SaveableItemData> ItemsInMachine() {
    const ClawMinigame::ItemsManager* items = FindItems();
    // A manager that hasn't been filled yet would look like an empty machine, so the saved level
    // is read instead, as it is outside the machine. Without a level there is nothing to win.
    if (items && items->InitialItemsCount() > 0) {
        return items->GetSaveableItemsData();
    }
    const auto level = ClawMinigame::LevelFile(Saved().PlayerData().CurrentArea()).Read();
    return level ? level->savedItems : std::vector<ClawMinigame::SaveableItemData>();
}

// What lies in the machine counts like what is owned, so a catch only moves it and the total
// stays.
Belongings CountBelongings() {
    Belongings winnable{{"Energy", Saved().HubData().energy.AccumulatedEnergy()}};
    for (const auto& each : ItemsInMachine()) {
        if (each.key == "Diamond") {
            // Counted as the coins it is worth, so that the total is the same before and after it
            // is won. Keys that match none of these cases are left out.
            winnable["Coin"] += SavedData::RewardsSavedDataManagerBase::DIAMOND_COINS_VALUE;
        } else if (each.key.ends_with("Cloth")) {
            ++winnable["Cloth"];
        } else if (engine::EnumFromName<Enums::PombitType>(each.key) ||
                   engine::EnumFromName<Enums::FoodType>(each.key) || each.key == "Coin" ||
                   each.key == "Material" || each.key == "Energy") {
            ++winnable[each.key];
        }
    }
    return tests::CountBelongings() + winnable;
}

// ---- A life of the game

/// One run of the game, which may end in the middle of anything.
class Life {
public:
    Life(const std::filesystem::path& folder, uint64_t number)
        : notes(folder / "notes"),
          hasAds(number / 3 % 2 == 0),
          driver({.dataFolder = folder, .seed = number, .hasAdNetwork = hasAds}) {}

    void Begin(HubAreaType area) {
        const auto isOpen = [] { return engine::Scenes::Current() == "Intro"; };
        driver.WaitFor("the title", isOpen, 20);
        // The first run finds no notes and has nothing to compare. This must come before the lines
        // below, which overwrite the coins, the energy and the area.
        if (const auto known = engine::DataFiles::Read(notes)) {
            EXPECT_THAT(engine::Json::parse(*known).get<std::vector<Belongings>>(),
                        testing::Contains(CountBelongings()));
        }
        Saved().PlayerData().SetCurrentArea(area);
        Saved().PlayerData().SetCoins(100);
        Saved().HubData().energy.SetEnergy(3);
        Varnholt::SavedData::Save();
        Varnholt::SavedData::WaitUntilSaved();
        Expect({CountBelongings()});
    }

    void GrabAndLeave() {
        FillMachine({-3, 0, 3});
        GoTo(driver, Scene::ClawMinigame);
        driver.Run(1);
        // Two grabs of 3.5 seconds and 1.5 for leaving make 8.5, so the end can fall into any part
        // of it.
        EndWithin(9);
        Grab();
        Grab();
        Leave();
    }

    void WinTheLastCapsule() {
        FillMachine({0});
        GoTo(driver, Scene::ClawMinigame);
        driver.Run(1);
        EndWithin(16);
        Grab();
        // FillMachine lays out 31 things here, so more than 100 means that the new filling has
        // come.
        const auto isFull = [] { return ItemsInMachine().size() > 100 && IsClawFree(); };
        for (int i = 0; i < 10 && !isFull(); ++i) {  // the claw may have missed it
            driver.Run(1);
        }
        Leave();
    }

    void GetEnergy() {
        if (!hasAds) {  // nobody sells energy
            return GetPowerUp();
        }
        // With one energy the grab uses up the last and the offer follows. It is set before
        // FillMachine, which counts the belongings and notes them.
        Saved().HubData().energy.SetEnergy(1);
        FillMachine({-3, 3});
        GoTo(driver, Scene::ClawMinigame);
        driver.Run(1);
        driver.Tap("GrabButton");
        AcceptOffer(UIElement::EnergyAdPopup, "Energy");
    }

    void GetPowerUp() {
        FillMachine({-3, 3});
        GoTo(driver, Scene::ClawMinigame);
        driver.Run(1);
        driver.Tap("GrabButton");
        driver.Run(5);
        driver.Tap("PowerUpAdButton");
        AcceptOffer(UIElement::PowerUpAdPopup, "PowerUp");
    }

    void BuyCloth() {
        const std::string cloth = "cap_star";
        auto& wardrobe = Saved().DressUpSharedData();
        wardrobe.AddClothToInventory(cloth, 1);
        wardrobe.RemoveClothFromInventory(cloth, wardrobe.GetAmount(cloth));  // known, and sold out
        Utils::TempDataManager::Instance().selectedActivityCharacter = {Enums::PombitType::Momo,
                                                                        Enums::CharType::Adult, ""};
        GoTo(driver, Scene::DressUp);
        driver.Run(2);
        driver.Tap("HatTab");
        driver.Run(1);
        // Read before the end is armed and the trade begins, since the exact price is part of the
        // state to be noted.
        const int price = Playthrough::Driver::Find(cloth)->Get<DressUp::ClothButton>()->Price();
        EndWithin(5);
        Trade({{"Cloth", 1}, {"Coin", -price}}, 1, [&] { driver.Tap(cloth); });
        driver.Tap("SaveButton");
        driver.Run(3);
    }

private:
    /// Capsules lie on top of small things.
    void FillMachine(const std::vector<float>& capsules) {
        ClawMinigame::ClawSaveableItemsData level{.initialItemsCount = 40};
        for (const float x : capsules) {
            level.savedItems.push_back({.key = engine::NameOf(Saved().CharsData().AreaPombits().front()),
                                        .position = engine::Vec3(x, -1.5f, 0)});
        }
        for (int i = 0; i < 30; ++i) {
            // Ten diamonds and twenty coins, in a row from 0.7 * -15 = -10.5 to 0.7 * 14 = 9.8.
            level.savedItems.push_back(
                {.key = i % 3 == 0 ? "Diamond" : "Coin",
                 .position = engine::Vec3(0.7f * static_cast<float>(i - 15), -3.4f, 0)});
        }
        ClawMinigame::LevelFile(Saved().PlayerData().CurrentArea()).Write(level);
        Varnholt::SavedData::WaitUntilSaved();
        Expect({CountBelongings()});
    }

    /// The machine is saved on the way out.
    void Leave() {
        // The end may come before or after the machine is saved, so the earlier states stay
        // allowed beside the present one.
        std::vector<Belongings> states = expected;
        states.push_back(CountBelongings());
        Expect(std::move(states));
        driver.Tap("HomeButton");
        driver.Run(1.5f);
    }

    static bool IsClawFree() {
        const engine::Object* claw = Playthrough::Driver::Find("Claw");
        const auto* controller = claw ? claw->Get<ClawMinigame::ClawControllerBase>() : nullptr;
        return controller && !controller->IsTransitioning() && !controller->IsCollectingItems() &&
               !FindItems()->IsPlayingRefillAnimation() &&
               !Shared::TransitionController::Instance().IsOverlayVisible();
    }

    void Grab() {
        // Only the energy goes down: whatever the claw catches was counted in the machine already.
        Trade({{"Energy", -1}}, 3.5f, [&] { driver.Tap("GrabButton"); });
    }

    void AcceptOffer(UIElement popup, const std::string& goods) {
        const std::string button = engine::NameOf(popup) + "/window/" + (hasAds ? "watch" : "buy");
        const auto isOpen = [&] {
            const engine::Object* found = Playthrough::Driver::Find(button);
            return found && found->IsActive();
        };
        driver.WaitFor(button, isOpen, 12);
        driver.Run(1);
        const auto offers = engine::Assets::Open<Shared::AdPopupDataHolder>("data/ui/AdPopups");
        const Shared::AdPopupData& offer = offers->popups.At(popup);
        // Armed only now, so the grab that led to the offer can't be cut short, and EndWithin
        // notes the state after it.
        EndWithin(4);
        Trade({{goods, offer.rewardAmount}, {"Coin", hasAds ? 0 : -offer.price}}, 3, [&] {
            driver.Tap(button);
            if (hasAds) {
                driver.EndAd(true);
            }
        });
    }

    /// Sets what is to be found at the next start: one of these.
    void Expect(std::vector<Belongings> states) {
        expected = std::move(states);
        // Written before the action starts, because after a sudden end nobody could write it any
        // more.
        engine::DataFiles::Write(notes, engine::Json(expected).dump());
    }

    /// What is given and what is taken change together. Until that has happened all may still be as before.
    void Trade(const Belongings& change, float seconds, const std::function<void()>& act) {
        const Belongings before = CountBelongings();
        // With 100 coins and a cap for 30, the next start may find 100 coins and no cap, or 70 and
        // the cap, but not 70 without it.
        Expect({before, before + change});
        act();
        driver.Run(seconds);
        EXPECT_EQ(CountBelongings(), before + change);
        StopWhenBroken();
        // Until this returns the old state may still be the one on the disk, so the notes must not
        // be narrowed earlier.
        Varnholt::SavedData::WaitUntilSaved();
        Expect({before + change});
    }

    /// A sudden end must not hide what was found before.
    static void StopWhenBroken() {
        if (testing::Test::HasFailure() || engine::LoggedErrors() > 0) {
            // Leaves at once with status 1 and without running destructors, so that the failure
            // shows in the way the run ended.
            _exit(1);
        }
    }

    void EndWithin(float seconds) {
        StopWhenBroken();
        Varnholt::SavedData::WaitUntilSaved();
        // Noted after saving and before the end is armed, so there is no moment at which a run can
        // end with outdated notes.
        Expect({CountBelongings()});
        tests::DieWithin(driver, seconds);
    }

    std::filesystem::path notes;  // what the next life has to find
    std::vector<Belongings> expected;
    // Has to stay above the driver: members are set up in the order of their declaration, and the
    // driver's options read it.
    bool hasAds;
    Playthrough::Driver driver;
};

}  // namespace

TEST(ClawKill, LosesAndDoublesNothing) {
    constexpr void (Life::*WAYS[])() = {&Life::GrabAndLeave, &Life::WinTheLastCapsule, &Life::GetEnergy,
                                        &Life::GetPowerUp, &Life::BuyCloth};
    const uint64_t count = tests::WantedKills(std::size(WAYS));
    tests::PlayLives(count + 1, [&](const std::filesystem::path& folder, uint64_t number) {
        Life life(folder, number);
        // The area changes after each round of the five ways. Number 7 gives area 7 / 5 % 4 = 1
        // and way 7 % 5 = 2, GetEnergy, with ads.
        life.Begin(static_cast<HubAreaType>(number / std::size(WAYS) % 4));
        if (number <= count) {  // the last one only looks what is there
            (life.*WAYS[number % std::size(WAYS)])();
        }
    });
}
