#pragma once

#include "game/HubArea/UI/Unlocked/UnlockedObjectHandlerBase.h"
#include "game/Shared/Interface/ItemGraphic.h"

namespace HubArea {

/// For things that don't live: the picture comes out of a white flash and wobbles.
class UnlockedStaticObjectHandlerBase : public UnlockedObjectHandlerBase {
public:
    void ShowGraphic() override;
    void HideGraphic() override;

    FIELDS(UnlockedStaticObjectHandlerBase, UnlockedObjectHandlerBase, graphic, graphicFade)

protected:
    Shared::ItemGraphic& Graphic() const { return *graphic; }
    virtual Shared::ItemGraphicData Picture() const = 0;

private:
    engine::Ref<Shared::ItemGraphic> graphic;
    engine::Ref<engine::Image> graphicFade;  // the flash
};

}  // namespace HubArea
