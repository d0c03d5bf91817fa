#pragma once

#include <string>

#include "game/Enums/Scene.h"

/// The words by which the analytics sort what players do.
namespace Tracking {

/// How long the player has played in all, as the beginning of a span: "00:12:00", and ">05:00:00" from then
/// on.
std::string GetPlaytimeGroup();
/// The same in spans that grow with the time.
std::string GetMilestonePlaytimeGroup();
/// Seconds until a second after the next of those begins.
int GetDurationTillNextMilestone();
/// Whether the last milestone lies behind the player.
bool IsPlaytimeOverLimit();

/// How many coins the player has, as the beginning of a span: "1200", and ">5000" from there on.
std::string GetCoinGroup();

/// The scene's name; the claw game is told with the area that it belongs to.
std::string GetSceneTrackingLabel(Enums::Scene scene);

}  // namespace Tracking
