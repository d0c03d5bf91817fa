#include <gtest/gtest.h>

#include "engine/app/Application.h"
#include "engine/base/Random.h"
#include "engine/input/Touches.h"
#include "engine/skeleton/SkeletonPlayer.h"
#include "framework/Base/Console/ConsoleAdditions.h"
#include "game/ClawMinigame/Items/ItemsManager.h"
#include "game/ClawMinigame/Level/LevelFile.h"
#include "game/DressUp/Interface/DressUpPanelController.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/Utils/CollectionExtensions.h"
#include "game/Utils/TempDataManager.h"
#include "tests/play/HubPlay.h"

namespace {

using Enums::CharType;
using tests::HubPlay;
using Utils::GetRandomItem;

constexpr int COINS = 400;
constexpr Enums::PombitType PET = Enums::PombitType::Momo;

SavedData::SavedDataManager& Saved() {
    return SavedData::SavedDataManager::Instance();
}

SkinManagement::Clothes AllClothes() {
    SkinManagement::Clothes all;
    for (const auto& [type, clothes] : SkinManagement::ClothesDataContainer::Current().GetClothesData(
             SkinManagement::ClothDataFilterType::All)) {
        all.insert(all.end(), clothes.begin(), clothes.end());
    }
    return all;
}

int WornPieces() {
    int worn = 0;
    for (const CharType form : {CharType::Adult, CharType::Blob}) {
        worn += static_cast<int>(Saved().DressUpData().GetSetsData(form).size());
    }
    return worn;
}

/// Coins, and clothes at what they may cost at least and at most: a purchase turns the one into the other.
void ExpectNothingLost() {
    constexpr int CHEAPEST = 10;
    constexpr int DEAREST = 30;
    int pieces = WornPieces();
    for (const auto& cloth : Saved().DressUpSharedData().GetUnlockedClothes()) {
        EXPECT_GE(cloth.amount, 0) << cloth.type;
        pieces += cloth.amount;
    }
    const int bought = pieces - static_cast<int>(AllClothes().size());
    const int spent = COINS - Saved().PlayerData().Coins();
    EXPECT_GE(spent, bought * CHEAPEST);
    EXPECT_LE(spent, bought * DEAREST);
}

void BeginWithEverythingOnce() {
    HubPlay::SavedPets().AddAdult(PET);
    Saved().PlayerData().SetCoins(COINS);
    for (const auto& cloth : AllClothes()) {
        Saved().DressUpSharedData().AddClothToInventory(cloth->itemName, 1);
    }
}

void EnterRoom(HubPlay& play, CharType form = CharType::Adult) {
    const auto outfits = Saved().DressUpData().GetClothSetsDataCopy(form).Get(PET);
    Utils::TempDataManager::Instance().selectedActivityCharacter =
        outfits.empty() ? Utils::CharacterMetadata{PET, form, ""} : outfits.back();
    Utils::TempDataManager::Instance().currentScene = Enums::Scene::DressUp;
    engine::Scenes::Load("DressUp");
    const auto isReady = [] {
        const engine::Object* button = Playthrough::Driver::Find("SaveButton");
        return button && button->IsActive();
    };
    play.driver.WaitFor("the room", isReady, 20);
    play.driver.Run(1);
}

void TapWildly(HubPlay& play) {
    static const std::vector<std::string> TABS = {"ClipperTab", "HatTab", "GlassesTab", "ScarfTab",
                                                  "DressTab"};
    for (int i = 0; i < 40; ++i) {
        play.driver.Tap(engine::Random::Below(12) == 0 ? "ClearButton" : GetRandomItem(TABS));
        auto shelf = engine::World::Instance().SceneRoot().GetAllInChildren<DressUp::ClothButton>();
        std::erase_if(shelf, [](const auto* button) { return !button->Owner().IsActive(); });
        shelf.resize(std::min<size_t>(shelf.size(), 6));  // the others are further down
        play.driver.Tap(GetRandomItem(shelf)->Owner().Name());
        play.driver.Run(engine::Random::Between(0, 0.3f));
    }
}

/// Ends in the room or on the way home.
void DressPets(HubPlay& play, uint64_t life) {
    play.Enter();
    if (life == 1) {
        BeginWithEverythingOnce();
    }
    ExpectNothingLost();
    EnterRoom(play);
    TapWildly(play);
    if (life % 2 == 1) {
        play.driver.Tap("SaveButton");
        play.driver.Run(engine::Random::Between(1, 6));
        ExpectNothingLost();
    }
}

/// In its first life the pet gets a hat for the player's last coins, in the second it gives it back.
void WearAHat(HubPlay& play, uint64_t life) {
    const std::string hat = "cap_star";
    SavedData::DressUpSharedDataManager& wardrobe = Saved().DressUpSharedData();
    play.Enter();
    if (life == 1) {
        HubPlay::SavedPets().AddAdult(PET);
        wardrobe.AddClothToInventory(hat, 1);
        wardrobe.RemoveClothFromInventory(hat, 1);  // known, and sold out
        EnterRoom(play);
        play.driver.Tap("HatTab");
        play.driver.Run(1);
        Saved().PlayerData().SetCoins(Playthrough::Driver::Find(hat)->Get<DressUp::ClothButton>()->Price());
        play.driver.Tap(hat);
    } else {
        EXPECT_FALSE(HubPlay::Pets().front()->clothSetId.empty());
        EnterRoom(play);
        play.driver.Tap("ClearButton");
    }
    EXPECT_EQ(Saved().PlayerData().Coins(), 0);
    play.driver.Tap("SaveButton");
    play.driver.WaitFor(
        "the hub", [] { return engine::Scenes::Current() == "Home" && !HubPlay::Pets().empty(); }, 20);
    const bool isWorn = life == 1;
    EXPECT_EQ(HubPlay::Pets().front()->clothSetId.empty(), !isWorn);
    EXPECT_EQ(WornPieces(), isWorn);
    EXPECT_EQ(wardrobe.GetAmount(hat), !isWorn);
    play.driver.Run(2);  // until it has reached the disk
}

/// Puts the hat on, or off and on again, and goes home by the phone's own button. The system ends the game.
void LeaveByThePhone(HubPlay& play, uint64_t life) {
    const std::string hat = "cap_star";
    play.Enter();
    EXPECT_EQ(WornPieces(), life > 1);
    if (life == 1) {
        HubPlay::SavedPets().AddAdult(PET);
        Saved().DressUpSharedData().AddClothToInventory(hat, 1);
    }
    EXPECT_EQ(Saved().DressUpSharedData().GetAmount(hat), life == 1);
    EnterRoom(play);
    play.driver.Tap("HatTab");
    play.driver.Run(1);
    if (life == 2) {
        play.driver.Tap("ClearButton");
        engine::Application::SetPaused(true);
        EXPECT_EQ(WornPieces(), 0);
        engine::Application::SetPaused(false);
        play.driver.Run(1);
    }
    if (life < 3) {
        play.driver.Tap(hat);
    }
    engine::Application::SetPaused(true);
}

template <class Button>
std::ptrdiff_t CountShown() {
    return std::ranges::count_if(engine::World::Instance().SceneRoot().GetAllInChildren<Button>(),
                                 [](const Button* each) { return each->Owner().IsActive(); });
}

/// First beside a baby, then beside a grown pet.
void LookAtTheShelf(HubPlay& play, uint64_t life) {
    const bool isBaby = life == 1;
    play.Enter();
    Saved().HubData().energy.SetEnergy(0);
    EnterRoom(play, isBaby ? CharType::Blob : CharType::Adult);
    EXPECT_EQ(CountShown<DressUp::ClothCategoryTabButton>(), isBaby ? 3 : 12);
    if (isBaby) {
        return;
    }
    play.driver.Tap("HatTab");
    const auto hats = std::ranges::count_if(
        AllClothes(), [](const auto& cloth) { return engine::NameOf(cloth->type).starts_with("Hat"); });
    EXPECT_GT(hats, 11);
    EXPECT_EQ(CountShown<DressUp::ClothButton>(), hats);

    // What the player has never had is found in the claw machine, by those who can play there.
    play.driver.Run(1);
    play.driver.Tap("cap_star");
    const engine::Object& hint = *Playthrough::Driver::Find("ClothesHintPopup");
    EXPECT_FALSE(hint.IsActive());
    Saved().HubData().energy.SetEnergy(1);
    ClawMinigame::LevelFile(Enums::HubAreaType::Home)
        .Write({.savedItems = {{.key = "Momo", .position = engine::Vec3(0)}}, .initialItemsCount = 1});
    play.driver.Tap("cap_star");
    EXPECT_TRUE(hint.IsActive());
    play.driver.Run(1);
    play.driver.Tap("ClothesHintPopup/window/ConfirmButton");
    const auto isClothThere = [] {
        const auto* items = engine::World::Instance().SceneRoot().GetInChildren<ClawMinigame::ItemsManager>();
        return items && items->IsAnyItemOfTypeExists(ClawMinigame::ItemType::Cloth);
    };
    play.driver.WaitFor("a clothing capsule", isClothThere, 20);
}

/// The reflection wears what the pet wears, and has a part of its own in what the pet does when it is tapped.
/// The last pose suits the cloth.
void LookIntoTheMirror(HubPlay& play, uint64_t) {
    const std::string hat = "cap_star";
    play.Enter();
    HubPlay::SavedPets().AddAdult(PET);
    Saved().DressUpSharedData().AddClothToInventory(hat, 1);
    EnterRoom(play);
    play.driver.Tap("HatTab");
    play.driver.Run(1);
    play.driver.Tap(hat);
    play.driver.Run(2.5f);
    auto& pet = *Playthrough::Driver::Find("Pet/adult")->Get<engine::SkeletonPlayer>();
    auto& reflection = *Playthrough::Driver::Find("Pet/reflection")->Get<engine::SkeletonPlayer>();
    const int slot = pet.Data()->FindSlot("hat");
    EXPECT_TRUE(reflection.GetSkeleton().AttachmentOf(slot));
    EXPECT_EQ(reflection.GetSkeleton().AttachmentOf(slot), pet.GetSkeleton().AttachmentOf(slot));
    EXPECT_FALSE(reflection.Animations().Current(0));
    play.driver.Tap("Pet");
    play.driver.Run(0.1f);
    EXPECT_TRUE(reflection.Animations().Current(0));
    play.driver.Tap("SaveButton");
    EXPECT_TRUE(pet.IsPlaying("FarewellInHat", 1));
}

/// Of each sort the newest that the player has comes first.
void LookForOwnClothes(HubPlay& play, uint64_t) {
    play.Enter();
    HubPlay::SavedPets().AddAdult(PET);
    for (const char* cloth : {"clip_bow", "beret_red", "cap_star", "shoes_sneakers"}) {
        Saved().DressUpSharedData().AddClothToInventory(cloth, 1);
    }
    EnterRoom(play);
    const auto shelf = engine::World::Instance().SceneRoot().GetAllInChildren<DressUp::ClothButton>();
    EXPECT_EQ(shelf[0]->Cloth().itemName, "clip_bow");
    play.driver.Tap("HatTab");
    EXPECT_EQ(shelf[0]->Cloth().itemName, "cap_star");
    EXPECT_EQ(shelf[1]->Cloth().itemName, "beret_red");
}

/// The room opens anew, with the same pet in it.
void Cheat(HubPlay& play, uint64_t) {
    play.Enter();
    HubPlay::SavedPets().AddAdult(PET);
    EnterRoom(play);
    const int coins = Saved().PlayerData().Coins();
    Varnholt::DebugConsole::Commands().Find("add_coins")->run("add_coins 500");
    const auto isCovered = [] { return Shared::TransitionController::Instance().IsOverlayVisible(); };
    play.driver.WaitFor("the loading screen", isCovered, 3);
    play.driver.WaitFor(
        "the room", [&] { return !isCovered(); }, 20);
    EXPECT_EQ(engine::Scenes::Current(), "DressUp");
    EXPECT_EQ(Saved().PlayerData().Coins(), coins + 500);
    EXPECT_GT(CountShown<DressUp::ClothCategoryTabButton>(), 0);
}

}  // namespace

TEST(DressUp, ABoughtHatIsWornUntilItIsTakenOff) {
    HubPlay::PlayLives(2, WearAHat);
}

TEST(DressUp, WhoLeavesByThePhoneKeepsTheOutfit) {
    HubPlay::PlayLives(3, LeaveByThePhone);
}

TEST(DressUp, TheShelfHasAllThatFitsAndTellsWhereTheRestIs) {
    HubPlay::PlayLives(2, LookAtTheShelf);
}

TEST(DressUp, TheNewestClothesComeFirst) {
    HubPlay::PlayLives(1, LookForOwnClothes);
}

TEST(DressUp, TheReflectionWearsTheSameAndPlaysAlong) {
    HubPlay::PlayLives(1, LookIntoTheMirror);
}

TEST(DressUp, ATesterGetsCoinsThere) {
    HubPlay::PlayLives(1, Cheat);
}

TEST(DressUp, LosesAndDoublesNoClothes) {
    HubPlay::PlayLives(4, DressPets);
}
