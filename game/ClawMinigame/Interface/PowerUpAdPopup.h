#pragma once

#include "engine/base/OrderedMap.h"
#include "game/Enums/ClawType.h"
#include "game/Shared/Interface/Popups/CurrencyAdPopup.h"

namespace ClawMinigame {

/// Offers turns of one power-up claw.
class PowerUpAdPopup : public Shared::CurrencyAdPopup {
public:
    void UpdateGraphicsBasedOnType(Enums::ClawType type);

    FIELDS(PowerUpAdPopup, Shared::CurrencyAdPopup, graphicsData, overlay)

private:
    struct GraphicsData {
        engine::AssetRef<engine::Texture> titleIconSprite;
        engine::AssetRef<engine::Texture> overlaySprite;
        engine::Vec2 overlayPosition{0};
        engine::Vec2 overlaySize{0};

        FIELDS(GraphicsData, engine::NoBase, titleIconSprite, overlaySprite, overlayPosition, overlaySize)
    };

    engine::OrderedMap<Enums::ClawType, GraphicsData> graphicsData;
    engine::Ref<engine::Image> overlay;  // what the claw would bring up, in front of its picture
};

}  // namespace ClawMinigame
