#pragma once

#include "engine/base/OrderedMap.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/UI/Unlocked/UnlockedStaticObjectHandlerBase.h"
#include "game/Sound/Data/ClothSound.h"

namespace HubArea {

/// Shows the cloth that was found last: it rises from its capsule, which opens, and each sort has a dance.
class UnlockedClothHandler : public UnlockedStaticObjectHandlerBase {
public:
    std::string TitleText() const override;
    void ShowGraphic() override;

    FIELDS(UnlockedClothHandler, UnlockedStaticObjectHandlerBase, capsuleGraphic, dancer, dances,
           danceOfSecond, titles, defaultTitle, soundsPack)

protected:
    Shared::ItemGraphicData Picture() const override { return {.skeleton = dancer}; }

private:
    void LetDance(engine::SkeletonGraphic& cloth);

    engine::Ref<engine::SkeletonGraphic> capsuleGraphic;
    engine::AssetRef<engine::SkeletonData> dancer;             // wears the picture of the cloth
    engine::OrderedMap<Enums::ClothType, std::string> dances;  // names of its animations
    std::string danceOfSecond;                                 // with the one that the player had before
    engine::OrderedMap<Enums::ClothType, std::string> titles;
    std::string defaultTitle;
    engine::AssetRef<Sound::ClothSoundsPackData> soundsPack;
};

}  // namespace HubArea
