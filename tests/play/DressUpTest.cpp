#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "engine/input/Touches.h"
#include "game/DressUp/Interface/DressUpPanelController.h"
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

void EnterRoom(HubPlay& play) {
    const auto outfits = Saved().DressUpData().GetClothSetsDataCopy(CharType::Adult).Get(PET);
    Utils::TempDataManager::Instance().selectedActivityCharacter =
        outfits.empty() ? Utils::CharacterMetadata{PET, CharType::Adult, ""} : outfits.back();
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
                                                  "TankShirtTab"};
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

}  // namespace

TEST(DressUp, LosesAndDoublesNoClothes) {
    HubPlay::PlayLives(4, DressPets);
}
