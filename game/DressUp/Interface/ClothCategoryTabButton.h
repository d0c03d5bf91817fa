#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/SkinManagement/DressUp/ClothCategoryRelationsData.h"
#include "game/SkinManagement/DressUp/ClothData.h"

namespace DressUp {

using SkinManagement::ClothCategory;
using SkinManagement::ClothData;

/// Leads to one sort of clothes. The chosen one lies on a bright disc and takes no taps.
class ClothCategoryTabButton : public Shared::BaseUIButton {
public:
    ClothCategory Category() const { return category; }
    /// The picture's; the button itself keeps its place.
    void SetScale(float scale) { image->GetTransform().SetScale({scale, scale, 1}); }
    void SetChosen(bool isChosen);
    /// It shows what the player has of this sort; when there is nothing, it is pale and asleep.
    void ShowStock(const ClothData* cloth);

    FIELDS(ClothCategoryTabButton, Shared::BaseUIButton, category, image, chosenDisc, garment, sleeper)

protected:
    void OnCreated() override;

private:
    ClothCategory category{};
    engine::Ref<engine::Image> image;  // the disc, with all that lies on it
    engine::Ref<engine::Object> chosenDisc;
    engine::Ref<engine::Image> garment;
    engine::Ref<engine::SkeletonGraphic> sleeper;   // awake while the tab is chosen
    engine::AssetRef<engine::Texture> usualSprite;  // of the garment
};

}  // namespace DressUp
