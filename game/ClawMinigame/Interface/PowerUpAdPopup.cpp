/*
 * Fits the popup to one claw by copying that claw's title icon, overlay picture and overlay
 * placement from a table filled in the content.
 */
#include "game/ClawMinigame/Interface/PowerUpAdPopup.h"

#include "engine/base/Log.h"

namespace ClawMinigame {

void PowerUpAdPopup::UpdateGraphicsBasedOnType(Enums::ClawType type) {
    const GraphicsData* graphics = graphicsData.Find(type);
    // A claw without an entry is logged, and the popup keeps the pictures it had.
    if (!graphics) {
        engine::LogError("Failed to retrieve graphics data for power-up ad popup. (Power-up type: {}).",
                         engine::NameOf(type));
        return;
    }
    CurrencyImage().sprite = graphics->titleIconSprite;
    overlay->sprite = graphics->overlaySprite;
    overlay->GetRect().SetAnchoredPosition(graphics->overlayPosition);
    overlay->GetRect().SetSize(graphics->overlaySize);
}

}  // namespace ClawMinigame
