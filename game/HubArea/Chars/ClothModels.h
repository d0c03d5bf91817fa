#pragma once

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/SkinManagement/DressUp/ClothData.h"

/// Decides which pet shows a new cloth to the player.
namespace HubArea::ClothModels {

/// Whoever need not take anything off for it, and of these who wears nothing, or else what it wears for
/// longest, so that sooner or later all are dressed. Only when all are busy, one that has to leave a toy for
/// it. None when nobody can wear it: what the player himself has put on a pet stays on, and what it has put
/// on within the last two minutes does, too.
CharControllerBase* Choose(const std::vector<CharControllerBase*>& pets,
                           const SkinManagement::ClothData& cloth, engine::Vec3 place);

/// Two of the same size who can come. The first one wears such a cloth already, if anybody does. None when
/// there are no two.
std::pair<CharControllerBase*, CharControllerBase*> ChooseTwins(const std::vector<CharControllerBase*>& pets,
                                                                const SkinManagement::ClothData& cloth,
                                                                engine::Vec3 place);

/// By itself, or since the player has dressed it.
bool Wears(const CharControllerBase& pet, const SkinManagement::ClothData& cloth);
/// Whether the outfit in which the player has dressed the pet leaves room for a cloth.
bool HasRoomFor(const SkinManagement::ClothData& cloth, const CharControllerBase& pet);

/// Whether the pet leaves what it does for a new cloth.
bool CanBeCalled(const CharControllerBase& pet);
/// Or else the cloth is forgotten when the pet comes.
bool IsNear(const CharControllerBase& pet, engine::Vec3 place);

}  // namespace HubArea::ClothModels
