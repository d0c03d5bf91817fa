/*
 * Registers the data classes of skins and clothes with the content types, in two groups: the
 * texture loader under the name of the skin core, the others under that of skin management.
 */
#include "game/SkinManagement/Types.h"

#include "engine/content/Types.h"
#include "game/Enums/ClothType.h"
#include "game/SkinManagement/DressUp/ClothCategoryRelationsData.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"

void SkinManagement::RegisterTypes() {
    engine::Types::Register<SkinManagementCore::CustomSpineTextureLoader>("SkinManagementCore");
    engine::Types::Register<CharSkinsManager, DressUpSkinsManager, ClothSlotsData, ClothData, ClothesList,
                            ClothesDataContainer, ClothCategoryRelationsData>("SkinManagement");
}
