#pragma once

#include "game/HubArea/Chars/CharControllerBase.h"

/// Where a baby and its parents are seen.
namespace HubArea::FamilyPlaces {

/// The place nearest to the parent, or to the baby of one that plays in a toy, where nothing stands before
/// any of the three.
engine::Vec3 FindStage(const CharControllerBase& parent, const CharControllerBase& baby);

/// Where a baby is seen as well as its parent: on the side that has more room. None when there is no floor,
/// or something hides it.
std::optional<engine::Vec3> FindPlaceBeside(const CharControllerBase& parent, const CharControllerBase& baby);

}  // namespace HubArea::FamilyPlaces
