#include "game/HubArea/UI/Shop/ShopTabButton.h"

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
    home = home.value_or(caller->GetRect().AnchoredPosition());
    caller->GetRect().SetAnchoredPosition(*home);
    caller->GetRect().SetScale(0);
    caller->GetRect().TweenScale(1, TIME).SetEase(engine::Ease::OutBack);
}

void ShopTabButton::Hop() {
    constexpr float HEIGHT = 60;
    constexpr float TIME = 0.15f;
    constexpr int THRICE = 6;
    constexpr int VERTICAL = 1;
    engine::RectTransform& rect = caller->GetRect();
    if (!rect.IsTweening()) {
        rect.TweenAnchored(VERTICAL, home->y + HEIGHT, TIME)
            .SetEase(engine::Ease::OutQuad)
            .SetLoops(THRICE, engine::Loop::Yoyo);
    }
}

}  // namespace HubArea
