/*
 * Registers the cheats with the console and carries them out. AddCommand enters each one twice, as
 * a typed word and in the list that fills the panel, so both ways reach the same method with a
 * whole line. The methods that need arguments pick them out with WordAt, then change saved or
 * temporary data, and some end in ReloadCurrentArea to make the change visible.
 */
#include "game/Debug/DebugCommandController.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/objects/KeepFirst.h"
#include "engine/objects/World.h"
#include "framework/Base/Console/DebugConsole.h"
#include "framework/Base/MathUtils.h"
#include "game/AbTesting/AbTestingManager.h"
#include "game/HubArea/UI/PopupsManager.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/Utils/EnumConverter.h"
#include "game/Utils/GlobalConstants.h"
#include "game/Utils/TempDataManager.h"

namespace Debug {

using AbTesting::AbTest;
using Enums::HubAreaType;
using Enums::Scene;
using SavedData::SavedDataManager;
using Utils::TempDataManager;
using Varnholt::MathUtils::ParseInt;

namespace {

constexpr int DEFAULT_AMOUNT = 1000;
constexpr int CLOTHES_OF_EACH = 99;

// The word at this place, the command itself being the first. Two blanks have an empty word between them.
std::string WordAt(const std::string& line, int index) {
    size_t start = 0;
    for (; index > 0; --index) {
        const size_t blank = line.find(' ', start);
        if (blank == std::string::npos) {
            return "";
        }
        start = blank + 1;
    }
    // For "add_coins 500" and index 1 the blank is at 9, so start is 10 and "500" comes back. With
    // no further blank find gives npos, and substr cuts the huge length down to what is left.
    return line.substr(start, line.find(' ', start) - start);
}

std::optional<AbTest> ParseAbTest(const std::string& word) {
    const std::optional<int> number = ParseInt(word);
    // A number counts only if it is a member's value; anything else is looked up as a name, so
    // both ways of typing work.
    if (number && engine::IsMember(static_cast<AbTest>(*number))) {
        return static_cast<AbTest>(*number);
    }
    return engine::EnumFromNameInAnyCase<AbTest>(word);
}

std::optional<bool> ParseBool(const std::string& word) {
    const std::string lower = engine::ToLower(word);
    return lower == "true" ? std::optional(true) : lower == "false" ? std::optional(false) : std::nullopt;
}

// What a player has after he was given so much, or something was taken; none when the word is no number.
std::optional<int> AddAmount(int present, const std::string& word, const char* what) {
    // A missing amount means 1000, while a word that is no number must change nothing. A negative
    // number takes away.
    const std::optional<int> amount = word.empty() ? DEFAULT_AMOUNT : ParseInt(word);
    if (!amount) {
        engine::LogWarning("Incorrect {} format, expected argument of type int", what);
        return std::nullopt;
    }
    if (!word.empty()) {
        engine::Log("Added {} {}", *amount, what);
    }
    using Limits = std::numeric_limits<int>;
    // The sum is made in 64 bits, as an int could overflow: 2147483000 + 1000 is 2147484000 and is
    // cut to 2147483647.
    return static_cast<int>(
        std::clamp(int64_t{present} + *amount, int64_t{Limits::min()}, int64_t{Limits::max()}));
}

}  // namespace

void DebugCommandController::OnCreated() {
    engine::KeepFirst(*this);
}

void DebugCommandController::OnStarted() {
    const DebugCommandHolder& all = *debugCommandHolder;
    AddCommand(all.toggleAbTest, &DebugCommandController::ToggleAbTest);
    AddCommand(all.addCoins, &DebugCommandController::AddCoins);
    AddCommand(all.addMaterials, &DebugCommandController::AddMaterials);
    AddCommand(all.addAllClothes, &DebugCommandController::AddAllClothes);
    AddCommand(all.turnOffCapsuleTimers, &DebugCommandController::TurnOffCapsuleTimers);
    AddCommand(all.skipDailyRewardDay, &DebugCommandController::SkipDailyRewardDay);
    // Runs on the tab's object and reads commands at that moment, so a cheat has to be registered
    // before the tab is filled to get a button.
    const auto fill = [this](engine::Object& tab) { tab.Get<CheatsPanel>()->SpawnSections(commands); };
    Varnholt::DebugConsole::AddTab("Cheats", cheatPanel, {this, fill});
}

void DebugCommandController::AddCommand(const DebugCommand& command, Command callback) {
    commands.push_back({command, {this, callback}});
    Varnholt::DebugConsole::AddCommand(command.command, command.description, {this, callback});
}

void DebugCommandController::ToggleAbTest(const std::string& line) {
    // Takes the test, the state and the variant, in this order. Nothing is overridden until all
    // three are understood.
    const std::optional<AbTest> test = ParseAbTest(WordAt(line, 1));
    if (!test) {
        std::string expected;
        for (const auto& each : engine::EnumMembers<AbTest>()) {
            expected += " " + std::string(each.name);
        }
        engine::LogWarning("Incorrect AB test entered, expected one of the following: {}", expected);
        return;
    }
    const std::optional<bool> state = ParseBool(WordAt(line, 2));
    if (!state) {
        engine::LogWarning("Incorrect test state entered, expected True or False");
        return;
    }
    const std::optional<int> variant = ParseInt(WordAt(line, 3));
    if (!variant) {
        engine::LogWarning("Incorrect test variant entered, expected a number");
        return;
    }
    AbTesting::AbTestingManager::SetDebugTestOverride(*test, *state, *variant);
    engine::Log("Set test {} state to {}, variant {}", engine::NameOf(*test), *state ? "True" : "False",
                *variant);
}

void DebugCommandController::AddCoins(const std::string& line) {
    SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
    // An amount that can't be read gives nullopt, and then neither the coins nor the scene are
    // touched.
    if (const std::optional<int> coins = AddAmount(player.Coins(), WordAt(line, 1), "coins")) {
        player.SetCoins(*coins);
        ReloadCurrentArea();
    }
}

void DebugCommandController::AddMaterials(const std::string& line) {
    SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
    if (const std::optional<int> materials = AddAmount(player.Materials(), WordAt(line, 1), "materials")) {
        player.SetMaterials(*materials);
        ReloadCurrentArea();
    }
}

void DebugCommandController::AddAllClothes(const std::string&) {
    using SkinManagement::ClothesDataContainer;
    SavedData::DressUpSharedDataManager& wardrobe = SavedDataManager::Instance().DressUpSharedData();
    for (const auto& area : engine::EnumMembers<HubAreaType>()) {
        // Goes through the clothes of every area, not just the player's current one, and adds 99
        // of each.
        const auto all =
            ClothesDataContainer::Of(area.value).GetClothesData(SkinManagement::ClothDataFilterType::All);
        for (const auto& [type, clothes] : all) {
            for (const auto& cloth : clothes) {
                wardrobe.AddClothToInventory(cloth->itemName, CLOTHES_OF_EACH);
            }
        }
    }
    // Only the dress-up room is loaded anew; the cheat leaves any other running scene alone.
    if (TempDataManager::Instance().currentScene == Scene::DressUp) {
        ReloadCurrentArea();
    }
}

void DebugCommandController::TurnOffCapsuleTimers(const std::string&) {
    // The first call sets the flag, and while it stays set further calls skip the spots and
    // inventories and just reload.
    if (!std::exchange(TempDataManager::Instance().areCapsuleTimersTurnedOff, true)) {
        for (const auto& area : engine::EnumMembers<HubAreaType>()) {
            SavedData::HubDataManagerBase& hub = SavedDataManager::Instance().HubData(area.value);
            for (size_t i = 0; i < hub.spots.CapsuleSpots().size(); ++i) {
                if (hub.spots.CapsuleSpots()[i].capsuleSpotState == Enums::CapsuleSpotState::Occupied) {
                    hub.spots.SetCapsuleSpotTimerSkippedTime(static_cast<int>(i),
                                                             std::numeric_limits<int>::max());
                }
            }
            hub.inventory.SkipInventoryTimers();
        }
    }
    ReloadCurrentArea();
}

void DebugCommandController::SkipDailyRewardDay(const std::string&) {
    engine::DateTime last = SavedDataManager::Instance().PlayerData().LastDailyRewardDateTime();
    // A default date has no day to count from, so the present takes its place. The override then
    // lies one day after that date, and the saved one stays as it is.
    if (last == engine::DateTime()) {
        last = engine::Time::LocalNow();
    }
    TempDataManager::Instance().dailyRewardDateTimeOverride = last.AddSeconds(Utils::SECONDS_IN_DAY);
    auto* popups = engine::World::Instance().SceneRoot().GetInChildren<HubArea::PopupsManager>();
    // There may be no popup manager in the running scene, and then nothing has to be closed.
    if (popups && popups->IsPopupOpened(Shared::UIElement::DailyRewardsPopup)) {
        popups->CloseAllPopups(false);
    }
}

void DebugCommandController::ReloadCurrentArea() {
    const Scene current = TempDataManager::Instance().currentScene;
    // The overlay check also keeps the loader of a scene change under way: a new one below would
    // destroy it while the loading screen may still have to call it back.
    if (current == Scene::Map || current == Scene::VarnIntro || current == Scene::Intro ||
        Shared::TransitionController::Instance().IsOverlayVisible()) {
        return;
    }
    // The dress-up room comes back as itself; every other scene that gets this far ends in the hub
    // of the player's current area.
    const Scene wanted = current == Scene::DressUp
                             ? current
                             : Utils::SceneFromHub(SavedDataManager::Instance().PlayerData().CurrentArea());
    sceneLoader = std::make_unique<Shared::SceneLoader>(current, nullptr);
    sceneLoader->LoadScene(wanted, false);
}

}  // namespace Debug
