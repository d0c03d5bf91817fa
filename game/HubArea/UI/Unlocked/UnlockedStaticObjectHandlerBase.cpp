/*
 * Fills the graphic with the picture that a derived class supplies and covers it with a sheet that
 * clears later.
 */
#include "game/HubArea/UI/Unlocked/UnlockedStaticObjectHandlerBase.h"

namespace HubArea {

void UnlockedStaticObjectHandlerBase::ShowGraphic() {
    constexpr float FLASH_TIME = 0.88f;
    constexpr float FLASH_DELAY = 1.32f;
    UnlockedObjectHandlerBase::ShowGraphic();
    graphic->SetGraphic(Picture());
    Wobble(graphic->GetRect());
    graphicFade->KillTweens();
    graphicFade->color.a = 1;
    // Opaque until 1.32 s, when the popup is already growing, and clear at 2.2 s.
    graphicFade->TweenAlpha(0, FLASH_TIME).SetDelay(FLASH_DELAY).SetEase(engine::Ease::OutSine);
}

void UnlockedStaticObjectHandlerBase::HideGraphic() {
    graphic->SetGraphic({});
    graphic->GetRect().KillTweens();
    graphicFade->KillTweens();
    UnlockedObjectHandlerBase::HideGraphic();
}

}  // namespace HubArea
