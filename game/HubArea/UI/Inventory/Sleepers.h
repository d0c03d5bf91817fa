#pragma once

#include "game/HubArea/UI/ItemPictures.h"
#include "game/SavedData/CapsuleSpotData.h"

namespace HubArea {

/// Who lies on the spots of the house. As long as all are taken, the other capsules wait.
class Sleepers : public engine::Component {
public:
    /// Reads what is saved.
    void Show();
    /// "We are still here!"
    void Stir();

    FIELDS(Sleepers, engine::Component, beds, itemPictures)

private:
    Shared::ItemGraphicData PictureOf(const SavedData::CapsuleSpotData& spot) const;

    std::vector<engine::Ref<Shared::ItemGraphic>> beds;  // from the left; each takes its cushion along
    engine::AssetRef<ItemPictures> itemPictures;
};

}  // namespace HubArea
