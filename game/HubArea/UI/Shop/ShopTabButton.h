#pragma once

#include <optional>

#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Shared/Interface/ItemGraphic.h"

namespace HubArea {

/// Opens a page of the shop. When nothing can be had on the open page, somebody from this one may call for
/// it.
class ShopTabButton : public Shared::BaseUIButton {
public:
    /// The ware that calls; none when nobody does.
    void ShowCaller(const Shared::ItemGraphicData* ware);
    /// Over here!
    void Hop();

    FIELDS(ShopTabButton, Shared::BaseUIButton, icon, caller)

private:
    engine::Ref<engine::Object> icon;
    engine::Ref<Shared::ItemGraphic> caller;  // stands in its place

    std::optional<engine::Vec2> home;  // of the caller, once somebody has called
};

}  // namespace HubArea
