/*
 * Swaps a tab's icon for a ware that calls, and lets that ware hop. ShowCaller animates only a
 * ware that isn't shown yet. It also stores the resting place that Hop reads, so it must have run
 * with a ware before Hop does.
 */
#include "game/HubArea/UI/Shop/ShopTabButton.h"

#include "game/Shared/Interface/HopThrice.h"

namespace HubArea {

void ShopTabButton::ShowCaller(const Shared::ItemGraphicData* ware) {
    constexpr float TIME = 0.4f;
    const bool isNew = ware && (!caller->Owner().IsActive() || caller->Data().skinName != ware->skinName);
    icon->SetActive(!ware);
    caller->Owner().SetActive(ware);
    if (!isNew) {
        return;
    }
    Shared::ItemGraphicData picture = *ware;
    picture.hasSpecialOutline = false;
    caller->SetGraphic(picture);
    if (auto* figure = dynamic_cast<engine::SkeletonGraphic*>(caller->VisibleGraphic())) {
        figure->Play("Calls", true);
    }
    caller->GetRect().KillTweens();
    // Only the first place found is kept, so a later call that interrupts a hop returns to it.
    home = home.value_or(caller->GetRect().AnchoredPosition());
    caller->GetRect().SetAnchoredPosition(*home);
    caller->GetRect().SetScale(0);
    caller->GetRect().TweenScale(1, TIME).SetEase(engine::Ease::OutBack);
}

void ShopTabButton::Hop() {
    constexpr float HEIGHT = 60;
    Shared::HopThrice(caller->GetRect(), home->y, HEIGHT);
}

}  // namespace HubArea
