#pragma once

#include <optional>

#include "game/Enums/HubAreaType.h"
#include "game/Enums/Scene.h"

/// Areas of the hub and their scenes.
namespace Utils {

/// Throws for a value that is no area.
Enums::Scene SceneFromHub(Enums::HubAreaType area);

/// Nothing for scenes that are not areas of the hub.
std::optional<Enums::HubAreaType> HubFromScene(Enums::Scene scene);

}  // namespace Utils
