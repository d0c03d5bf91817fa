#pragma once

#include <string>

#include "engine/base/Enums.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubAreaType.h"
#include "game/Enums/Scene.h"

/// Tells the analytics what the player does.
namespace Tracking {

/// The scene that an interstitial ad ends.
enum class ForcedAdPlacement { ClawMinigameEnd, HubEnd, MapEnd, DressUpEnd };
ENUM_NAMES(ForcedAdPlacement, ClawMinigameEnd, HubEnd, MapEnd, DressUpEnd)

/// What a rewarded ad was watched for.
enum class RewardedAdPlacement { GetCoins, GetEnergy, GetMaterials, SkipTime, GetPowerUp };
ENUM_NAMES(RewardedAdPlacement, GetCoins, GetEnergy, GetMaterials, SkipTime, GetPowerUp)

namespace TrackingManager {

/// The page view of a scene that is being left.
void TrackPreviousScene(Enums::Scene scene);
void TrackForcedAd(ForcedAdPlacement placement);
void TrackRewardedAd(RewardedAdPlacement placement);

void TrackToyUnlock(Enums::ToyType toy);
void TrackHouseUpgrade(Enums::HubAreaType area, int slots);
void TrackAreaComplete(Enums::HubAreaType area);
/// Both before the pet is counted: only the first of its kind is told.
void TryTrackNewAdult(Enums::PombitType type);
void TryTrackNewBlob(Enums::PombitType type, bool isMerged);
/// Once for each visit to the shop, if anything was bought.
void TryTrackCapsuleShopPurchase(int coinsSpent);
void TrackClawGame();
void TrackTutorialComplete(const std::string& tutorial);
void TrackClaimedDailyReward();
void TrackIgnoredDailyReward();
void TrackTradedItem(const std::string& item, Enums::FoodType currency);
/// Each milestone of the total play time once in the player's life.
void TryTrackPlaytimeMilestone();

}  // namespace TrackingManager

}  // namespace Tracking
