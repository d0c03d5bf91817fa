#pragma once

#include <string>
#include <vector>

#include "game/Enums/CharPartyCloth.h"
#include "game/Enums/ClothingCapsuleType.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubAreaType.h"
#include "game/Enums/ItemTypes.h"

/// The names under which skeletons keep the looks of pets and of what they wear, eat and hold. Also who shows
/// up outside of the hub, and which food is special.
namespace Shared {

using namespace Enums;

/// "Home/Momo"; the area is the player's unless told.
std::string GetSkinName(PombitType type);
std::string GetSkinName(PombitType type, HubAreaType area);
std::string GetFoodSkinName(FoodType food);
std::string GetItemSkinName(ItemTypes item);
std::string GetPartyClothSkinName(CharPartyCloth cloth);

/// The look of a clothing capsule: "Premium/Hat".
std::string GetClothCapsuleSkinName(ClothingCapsuleType capsule, ClothType cloth);

/// Who is seen in the title scene and beside the claw.
std::vector<PombitType> IntroSceneAdultSkins();
std::vector<PombitType> IntroSceneBlobSkins();
std::vector<PombitType> ClawGameAdultSkins();
std::vector<PombitType> ClawGameBlobSkins();

/// Such food is on offer in every area as soon as its own is unlocked.
bool IsFoodPremium(FoodType food);

}  // namespace Shared
