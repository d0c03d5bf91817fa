#include "game/SkinManagement/DressUp/ClothCategoryRelationsData.h"

#include "engine/base/Log.h"
#include "game/Enums/ClothType.h"

namespace SkinManagement {

std::optional<ClothCategory> ClothCategoryRelationsData::GetCategory(ClothType type) const {
    for (const auto& [category, types] : clothCategoryRelations) {
        if (std::ranges::find(types, type) != types.end()) {
            return category;
        }
    }
    engine::LogError("Cloth type \"{}\" does not belong to any category!", engine::NameOf(type));
    return std::nullopt;
}

std::vector<ClothType> ClothCategoryRelationsData::GetClothesFromSameCategory(ClothType type) const {
    const auto category = GetCategory(type);
    return category ? clothCategoryRelations.At(*category) : std::vector<ClothType>();
}

}  // namespace SkinManagement
