#pragma once

#include <optional>
#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"
#include "game/Enums/CapsuleShopOpenType.h"
#include "game/Enums/ClawType.h"
#include "game/Enums/ClothingCapsuleType.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubAreaType.h"
#include "game/Enums/Scene.h"
#include "game/Utils/CharacterMetadata.h"

namespace Utils {

using namespace Enums;

struct UnlockedCloth {
    ClothingCapsuleType capsuleType{};
    ClothType clothType{};
    std::string iconPath;
    bool isSecond{};  // the player had one before
};

/// What one scene tells the next. It lives as long as the program and is never saved.
struct TempDataManager {
    static TempDataManager& Instance();

    Scene currentScene = Scene::Home;                      // loaded, or being loaded
    engine::OrderedMap<PombitType, int> boughtCharacters;  // further steps of hatch time for each kind bought
    std::optional<HubAreaType> latestUnlockedArea;
    ToyType latestUnlockedToy{};
    UnlockedCloth latestUnlockedCloth;
    bool areCapsuleTimersTurnedOff = false;  // by testers
    CapsuleShopOpenType capsuleShopOpenType{};
    std::optional<size_t> firstArrivalOfAudience;  // at the claw machine; the next visit goes on from there

    bool hasReturnedFromClawGame = false;
    bool hasPlayedClawGameThisSession = false;
    bool hasReturnedFromDressUp = false;
    bool hasActivatedClothesHintPopup = false;

    std::optional<CharacterMetadata> selectedActivityCharacter;  // on its way to the dress-up scene, or back
    std::optional<CharacterMetadata> characterDressUpShowOffData;  // comes back dressed

    engine::DateTime dailyRewardDateTimeOverride;  // "now" for the daily rewards, set by testers
    std::optional<ClawType> unlockedPowerUpFromDailyRewards;
    std::pair<PombitType, HubAreaType> unlockedPombitFromDailyRewards;
    std::pair<ClothingCapsuleType, ClothType> unlockedClothFromDailyRewards;
    std::string wrappingOfDailyReward;  // its skin, until the claw brings it
};

}  // namespace Utils
