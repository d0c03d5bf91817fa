#pragma once

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/SkinManagement/DressUp/ClothData.h"

/// Decides which pet shows a new cloth to the player.
namespace HubArea::ClothModels {

/// Whoever wears nothing, or else what it wears for longest, so that sooner or later all are dressed. Only
/// when nobody else is free, one that has put something on within the last two minutes; and only when all are
/// busy, one that has to leave a toy for it. None when nobody can wear it at all: what the player himself has
/// put on a pet stays on.
CharControllerBase* Choose(const std::vector<CharControllerBase*>& pets,
                           const SkinManagement::ClothData& cloth, engine::Vec3 place);

/// Whether the pet leaves what it does for a new cloth.
bool CanBeCalled(const CharControllerBase& pet);
/// Or else the cloth is forgotten when the pet comes.
bool IsNear(const CharControllerBase& pet, engine::Vec3 place);

}  // namespace HubArea::ClothModels
