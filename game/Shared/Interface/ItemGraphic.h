#pragma once

#include "engine/interface/Image.h"
#include "engine/skeleton/SkeletonGraphic.h"

namespace Shared {

/// A picture of an item: a sprite, or a skeleton in one of its skins. It may have neither.
struct ItemGraphicData {
    engine::AssetRef<engine::Texture> sprite{};
    bool hasSpecialOutline = false;
    engine::AssetRef<engine::SkeletonData> skeleton{};
    std::string skinName{};
};

/// A place in the interface that shows one item after the other.
class ItemGraphic : public engine::Component {
public:
    void SetGraphic(const ItemGraphicData& newData);
    const ItemGraphicData& Data() const { return data; }

    /// What is seen; none for an item without a picture.
    engine::Graphic* VisibleGraphic() const;
    engine::RectTransform& GetRect() const { return engine::RectOf(Owner()); }

    FIELDS(ItemGraphic, engine::Component, specialOutline, staticGraphic, skeletonGraphic)

private:
    engine::Ref<engine::Object> specialOutline;
    engine::Ref<engine::Image> staticGraphic;
    engine::Ref<engine::SkeletonGraphic> skeletonGraphic;

    ItemGraphicData data;
};

}  // namespace Shared
