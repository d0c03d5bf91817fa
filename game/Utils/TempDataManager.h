#pragma once

#include <optional>
#include <string>
#include <vector>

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

/// A pet in what it has put on by itself.
struct PetInNewClothes {
    struct Cloth {
        ClothType type;
        std::string name;
        double since;
    };
    CharacterMetadata pet;
    std::vector<Cloth> clothes;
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

    std::optional<int> latestMorning;      // of the daily rewards, on which the pets have greeted the player
    std::optional<size_t> latestBirth;     // the way in which a baby has come; the next one has another
    std::vector<ToyType> toysShownByHand;  // for their energy, the latest last
    std::optional<size_t> firstArrivalOfAudience;  // at the claw machine; the next visit goes on from there

    bool hasReturnedFromClawGame = false;
    bool hasPlayedClawGameThisSession = false;
    bool hasReturnedFromDressUp = false;
    bool hasActivatedClothesHintPopup = false;

    std::optional<CharacterMetadata> selectedActivityCharacter;  // on its way to the dress-up scene, or back
    ClothNames clothesTriedOn;                                   // what that pet has put on by itself
    std::vector<PetInNewClothes> petsInNewClothes;               // until they are shown again
    std::optional<CharacterMetadata> characterDressUpShowOffData;  // comes back dressed

    engine::DateTime dailyRewardDateTimeOverride;  // "now" for the daily rewards, set by testers
    std::optional<ClawType> unlockedPowerUpFromDailyRewards;
    std::pair<PombitType, HubAreaType> unlockedPombitFromDailyRewards;
    std::pair<ClothingCapsuleType, ClothType> unlockedClothFromDailyRewards;
    std::string wrappingOfDailyReward;  // its skin, until the claw brings it
};

}  // namespace Utils
