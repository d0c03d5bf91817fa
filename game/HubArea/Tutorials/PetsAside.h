#pragma once

#include "game/HubArea/Chars/PombitsManager.h"

/// Clears the floor for a lesson, and gives it back to the pets.
namespace HubArea {

/// The pet stands there at once, and comes back whenever the player has put it elsewhere.
void PlacePet(PombitsManager& pombitsManager, CharControllerBase& pet, engine::Vec3 position);

/// Pets that stand before the object wait elsewhere, out of sight. Those in toys and seats stay, and so does
/// the one that takes part.
void MovePetsAside(PombitsManager& pombitsManager, const TouchableObjectBase& object,
                   const CharControllerBase* participant);

/// All that were held go on as they like.
void ReleasePets(const PombitsManager& pombitsManager);

}  // namespace HubArea
