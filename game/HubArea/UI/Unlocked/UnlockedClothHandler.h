#pragma once

#include "engine/base/OrderedMap.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/UI/Unlocked/UnlockedStaticObjectHandlerBase.h"

namespace HubArea {

/// Shows the cloth that was found last: it rises from its capsule, which opens.
class UnlockedClothHandler : public UnlockedStaticObjectHandlerBase {
public:
    std::string TitleText() const override;
    void ShowGraphic() override;

    FIELDS(UnlockedClothHandler, UnlockedStaticObjectHandlerBase, capsuleGraphic, titles, defaultTitle)

protected:
    Shared::ItemGraphicData Picture() const override;

private:
    engine::Ref<engine::SkeletonGraphic> capsuleGraphic;
    engine::OrderedMap<Enums::ClothType, std::string> titles;
    std::string defaultTitle;
};

}  // namespace HubArea
