#pragma once

#include <string>

#include "game/Enums/Scene.h"

/// The words by which the analytics sort what players do.
namespace Tracking {

/// How long the player has played in all, as the beginning of a span: "00:12:00", and ">05:00:00" from then
/// on.
std::string GetPlaytimeGroup();

/// The scene's name; the claw game is told with the area that it belongs to.
std::string GetSceneTrackingLabel(Enums::Scene scene);

}  // namespace Tracking
