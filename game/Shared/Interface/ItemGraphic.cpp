/*
 * Shows an item as a sprite or as a skeleton and switches off the graphic that is not used. The
 * data is stored first because VisibleGraphic chooses by it: a sprite goes before a skeleton, and
 * with neither both are off.
 */
#include "game/Shared/Interface/ItemGraphic.h"

namespace Shared {

void ItemGraphic::SetGraphic(const ItemGraphicData& newData) {
    constexpr float FIGURE_PLACE = 140;  // figures are drawn for a place of this height
    data = newData;
    if (data.sprite) {
        staticGraphic->sprite = data.sprite;
    } else if (data.skeleton) {
        if (skeletonGraphic->Data() != data.skeleton) {
            skeletonGraphic->SetData(data.skeleton);
        }
        if (!data.skinName.empty()) {
            skeletonGraphic->GetSkeleton().SetSkin(data.skinName);
        }
        // The slots may still hold parts of the previous skin until they are reset.
        skeletonGraphic->GetSkeleton().ResetSlots();
        // A place 70 high gives 70 / 140, so the figure is drawn at half its size.
        skeletonGraphic->GetRect().SetScale(GetRect().Size().y / FIGURE_PLACE);
    }
    staticGraphic->Owner().SetActive(VisibleGraphic() == staticGraphic.Get());
    skeletonGraphic->Owner().SetActive(VisibleGraphic() == skeletonGraphic.Get());
    specialOutline->SetActive(data.hasSpecialOutline);
}

engine::Graphic* ItemGraphic::VisibleGraphic() const {
    if (data.sprite) {
        return staticGraphic.Get();
    }
    return data.skeleton ? skeletonGraphic.Get() : nullptr;
}

}  // namespace Shared
