#pragma once

#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/SkinManagement/DressUp/ClothCategoryRelationsData.h"

namespace DressUp {

using SkinManagement::ClothCategory;

/// Leads to one sort of clothes.
class ClothCategoryTabButton : public Shared::BaseUIButton {
public:
    ClothCategory Category() const { return category; }
    /// The picture's; the button itself keeps its place.
    void SetScale(float scale) { image->GetTransform().SetScale({scale, scale, 1}); }

    FIELDS(ClothCategoryTabButton, Shared::BaseUIButton, category, image)

private:
    ClothCategory category{};
    engine::Ref<engine::Image> image;
};

}  // namespace DressUp
