#pragma once

#include "engine/base/Enums.h"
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

}  // namespace TrackingManager

}  // namespace Tracking
