#pragma once

#include "engine/base/OrderedMap.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/UI/Unlocked/UnlockedStaticObjectHandlerBase.h"

namespace HubArea {

/// How clothes of one type are shown.
struct ClothView {
    std::string title;
    float size = 520;  // of the square that the picture fits into

    FIELDS(ClothView, engine::NoBase, title, size)
};

/// Shows the cloth that was found last: it rises from its capsule, which opens.
class UnlockedClothHandler : public UnlockedStaticObjectHandlerBase {
public:
    std::string TitleText() const override { return View().title; }
    void ShowGraphic() override;

    FIELDS(UnlockedClothHandler, UnlockedStaticObjectHandlerBase, capsuleGraphic, views, defaultView)

protected:
    Shared::ItemGraphicData Picture() const override;

private:
    ClothView View() const;

    engine::Ref<engine::SkeletonGraphic> capsuleGraphic;
    engine::OrderedMap<Enums::ClothType, ClothView> views;
    ClothView defaultView;
};

}  // namespace HubArea
