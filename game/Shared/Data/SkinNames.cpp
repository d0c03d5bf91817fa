/*
 * Puts together skin names from a group, a slash and a member, and lists the pets of the intro
 * scene and the claw game and the premium foods. Most parts of the names come from the
 * enumerators, so renaming one changes the skin that is asked for. Only the GetSkinName without an
 * area depends on saved data.
 */
#include "game/Shared/Data/SkinNames.h"

#include <algorithm>

#include "game/Enums/ClothType.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace Shared {

namespace {

// Groups cloths that share one picture name on a capsule: HatCap and HatTiara both give Hat.
std::string ClothLabel(ClothType cloth) {
    switch (cloth) {
        case ClothType::HatBeanie:
        case ClothType::HatBeret:
        case ClothType::HatBucket:
        case ClothType::HatCap:
        case ClothType::HatFloppy:
        case ClothType::HatPith:
        case ClothType::HatTiara:
        case ClothType::HatVisor:
        case ClothType::HatWavy:
            return "Hat";
        case ClothType::TankShirt:
            return "Body";
        case ClothType::ShortsSlim:
        case ClothType::ShortsWide:
            return "Shorts";
        default:
            // A cloth outside the groups goes by its own name. A number that is no member gives an
            // empty label, and is not passed to NameOf.
            return engine::IsMember(cloth) ? engine::NameOf(cloth) : "";
    }
}

}  // namespace

std::string GetSkinName(PombitType type) {
    return GetSkinName(type, SavedData::SavedDataManager::Instance().PlayerData().CurrentArea());
}

// Tulli in Home gives Home/Tulli, so the same kind has another skin name in another area.
std::string GetSkinName(PombitType type, HubAreaType area) {
    return engine::NameOf(area) + "/" + engine::NameOf(type);
}

std::string GetFoodSkinName(FoodType food) {
    return "Food/" + engine::NameOf(food);
}

std::string GetItemSkinName(ItemTypes item) {
    return "Items/" + engine::NameOf(item);
}

std::string GetPartyClothSkinName(CharPartyCloth cloth) {
    return "PartyClothes/" + engine::NameOf(cloth);
}

// The label is that of the group, so two hats in the same type of capsule get the same skin name.
std::string GetClothCapsuleSkinName(ClothingCapsuleType capsule, ClothType cloth) {
    return engine::NameOf(capsule) + "/" + ClothLabel(cloth);
}

std::vector<PombitType> IntroSceneAdultSkins() {
    return {PombitType::Tulli};
}

std::vector<PombitType> IntroSceneBlobSkins() {
    using enum PombitType;
    return {Mossi, Lulu, Bibi, Nunu, Clovi};
}

// Independent of the intro's lists: Nunu is an adult here and a blob there.
std::vector<PombitType> ClawGameAdultSkins() {
    return {PombitType::Momo, PombitType::Nunu};
}

std::vector<PombitType> ClawGameBlobSkins() {
    return {PombitType::Lulu};
}

// A food that is not listed here, also one added to the enum later, counts as not premium.
bool IsFoodPremium(FoodType food) {
    using enum FoodType;
    constexpr FoodType PREMIUM[] = {Peach,     GreenSourGummy,  Apple,   Donut,
                                    Chocolate, YellowSourGummy, Wagashi, ChocolateDango};
    return std::ranges::find(PREMIUM, food) != std::end(PREMIUM);
}

}  // namespace Shared
