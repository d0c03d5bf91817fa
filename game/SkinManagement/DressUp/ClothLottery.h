#pragma once

#include "game/Enums/ClothingCapsuleType.h"
#include "game/SavedData/ClothSetData.h"
#include "game/SkinManagement/DressUp/ClothCategoryRelationsData.h"
#include "game/SkinManagement/DressUp/ClothData.h"

/// Decides which clothes the player finds: rather those that he does not have.
namespace SkinManagement::ClothLottery {

/// All types that the present area has clothes of, each with the share that the player has not found yet;
/// those with the most left come first. The claw game reserves them: it is given the same ones again until
/// they are taken out of the saved list.
std::vector<SavedData::ClothWeightData> GetAvailableClothTypes(bool includeReserved);

/// What is in a capsule. Premium ones hold the area's own clothes, the others those of all areas; without one
/// of this type it is another cloth of the category. None, with an error, when there is no such cloth either.
engine::AssetRef<ClothData> GetAvailableClothData(ClothingCapsuleType capsule, ClothType type,
                                                  const ClothCategoryRelationsData& categories);

}  // namespace SkinManagement::ClothLottery
