#include "engine/base/Time.h"
#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "framework/Base/Snapshots/LocalSnapshots.h"
#include "game/Enums/PombitType.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/House/HouseController.h"
#include "game/HubArea/Toys/ToysManager.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/Utils/TempDataManager.h"
#include "tests/play/Belongings.h"
#include "tests/play/HubPlay.h"

namespace Controller = Varnholt::GameSnapshotController;
using Enums::PombitType;
using Enums::Scene;
using SavedData::SavedDataManager;
using tests::FindInScene;
using tests::GoTo;
using tests::HubPlay;
using tests::LeaveFor;
using Varnholt::SnapshotStorageType;

namespace {

SavedData::PlayerDataManager& Player() {
    return SavedDataManager::Instance().PlayerData();
}

size_t Momos() {
    return static_cast<size_t>(HubPlay::SavedPets().Blobs().Get(PombitType::Momo));
}

void ReachTitle(HubPlay& play) {
    play.driver.WaitFor(
        "the title", [] { return engine::Scenes::Current() == "Intro"; }, 5);
}

// Each life ends with one coin more, which saves whatever the game holds in memory.
void EarnACoin(HubPlay& play) {
    Player().SetCoins(Player().Coins() + 1);
    play.driver.Run(2);
}

void ExchangeGames(HubPlay& play, uint64_t life) {
    if (life == 1) {
        play.Enter();
        Player().SetCoins(100);
        const size_t momos = Momos();
        Controller::CreateSnapshot("before", SnapshotStorageType::Local);
        Player().SetCoins(500);
        HubPlay::SavedPets().AddBlob(PombitType::Momo);
        Controller::Load(Varnholt::LocalSnapshots::Find("before").value());
        ReachTitle(play);
        EXPECT_EQ(Player().Coins(), 100);
        EXPECT_EQ(Momos(), momos);
        play.Enter();
        EarnACoin(play);
    } else if (life == 2) {
        play.Enter();
        EXPECT_EQ(Player().Coins(), 101);
        Controller::ResetSavedData();
        ReachTitle(play);
        EXPECT_EQ(Player().Coins(), 0);
        EXPECT_TRUE(Varnholt::SavedData::Launch().isFirstRun);
        EarnACoin(play);
    } else {
        play.driver.Run(2);
        EXPECT_EQ(Player().Coins(), 1);
        EXPECT_TRUE(Varnholt::LocalSnapshots::Find("before"));
    }
}

// ---- Where much is under way

void PlayAndHatch(HubPlay& play) {
    play.Enter();
    HubArea::CharControllerBase& pet = *HubPlay::Pets().front();
    const auto& toy = FindInScene<HubArea::Toys::ToysManager>().OccupiableObjects().front();
    pet.SetPosToNearestWalkableCell({toy->GetTransform().Position().x - 6, 0, 8});
    play.driver.Run(0.1f);
    play.driver.Press(HubPlay::PlaceOf(pet));
    play.driver.MoveTo(engine::Vec2(engine::Camera::Main()->WorldToScreen(toy->GetCenterPosition())), 0.3f);
    play.driver.Release();
    play.driver.Run(1);
    EXPECT_TRUE(pet.IsPlacedInOccupiableObject());
    const auto& spot = FindInScene<HubArea::House::HouseController>().CapsuleSpots().front();
    for (int tap = 0; tap < 3; ++tap) {
        play.driver.Press(engine::Vec2(engine::Camera::Main()->WorldToScreen(spot->GetCapsulePosition())));
        play.driver.Release();
        play.driver.Run(0.3f);
    }
}

void Learn(HubPlay& play) {
    Controller::ResetSavedData();
    play.driver.Run(3);
    play.hasTutorials = true;
    play.Enter();
    play.driver.Run(3);
}

void Grab(HubPlay& play) {
    GoTo(play.driver, Scene::ClawMinigame);
    play.driver.Run(4);
    play.driver.Tap("GrabButton");
    play.driver.Run(1.5f);
}

void DressUp(HubPlay& play) {
    play.Enter();
    Utils::TempDataManager::Instance().selectedActivityCharacter = {PombitType::Momo, Enums::CharType::Blob,
                                                                    ""};
    GoTo(play.driver, Scene::DressUp);
    play.driver.Run(1);
    play.driver.Tap("HatTab");
    play.driver.Run(0.3f);
}

void LookAtMap(HubPlay& play) {
    play.Enter();
    GoTo(play.driver, Scene::Map);
}

void Leave(HubPlay& play) {
    play.Enter();
    LeaveFor(Scene::Map);
    play.driver.Run(0.3f);
}

void WaitForNextScene(HubPlay& play) {
    play.Enter();
    LeaveFor(Scene::Map);
    play.driver.WaitFor(
        "the loading screen", [] { return engine::Scenes::Current() == "Map"; }, 5);
}

constexpr std::array SITUATIONS{&PlayAndHatch, &Learn,           &Grab, &DressUp, &LookAtMap,
                                &Leave,        &WaitForNextScene};

const tests::Belongings GIVEN{{"Momo", 7}, {"Coin", 100}, {"Cloth", 2}};

void Give() {
    HubPlay::CompleteLessons();
    Player().SetCoins(GIVEN.at("Coin"));
    SavedData::HubDataManagerBase& home = SavedDataManager::Instance().HubData(Enums::HubAreaType::Home);
    home.toys.UnlockToy(Enums::ToyType::Trampoline);
    for (int i = 0; i < 3; ++i) {
        HubPlay::SavedPets().AddBlob(PombitType::Momo);
        home.inventory.Add(SavedData::InventoryCapsuleData{PombitType::Momo, 0});
    }
    HubPlay::SavedPets().AddBlob(PombitType::Momo);
    SavedDataManager::Instance().DressUpSharedData().AddClothToInventory("cap_star", 2);
}

/// Wherever the player is, the game that is brought back is the one that goes on and stays.
void ComeBackFromAnywhere(HubPlay& play, uint64_t life) {
    engine::Time::SetUtcNow(engine::Time::UtcNow().AddSeconds(600 * static_cast<double>(life)));
    ReachTitle(play);
    if (life == 1) {
        Give();
        Controller::CreateSnapshot("before", SnapshotStorageType::Local);
    }
    EXPECT_EQ(tests::CountBelongings(), GIVEN) << "as the life before has left it";
    SITUATIONS[life - 1](play);
    Player().SetCoins(7);
    Controller::Load(Varnholt::LocalSnapshots::Find("before").value());
    play.driver.Run(0.5f);
    ReachTitle(play);
    EXPECT_EQ(tests::CountBelongings(), GIVEN);
    EXPECT_EQ(Utils::TempDataManager::Instance().currentScene, Scene::Intro);
    play.hasTutorials = false;
    play.Enter();
    EXPECT_EQ(HubPlay::Pets().size(), 4u);
    play.driver.Run(2);
}

}  // namespace

TEST(Snapshots, TheGameThatWasBroughtBackIsTheOneThatRunsAndStays) {
    HubPlay::PlayLives(3, ExchangeGames);
}

TEST(Snapshots, AGameComesBackFromWhereverThePlayerIs) {
    HubPlay::PlayLives(SITUATIONS.size(), ComeBackFromAnywhere);
}
