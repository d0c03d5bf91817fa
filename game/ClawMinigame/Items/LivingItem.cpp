#include "game/ClawMinigame/Items/LivingItem.h"

namespace ClawMinigame {

void LivingItem::ComeToLife(const std::string& newSkin) {
    if (IsAlive()) {
        return;
    }
    skin = newSkin;
    figure = figurePrefab->Copy<engine::SkeletonRenderer>(&Owner());
    figure->sortingLayer = Picture().sortingLayer;
    figure->GetSkeleton().SetSkin(skin);
    figure->GetSkeleton().ResetSlots();
    Picture().Owner().SetActive(false);
}

void LivingItem::WakeUp() {
    if (IsAlive()) {
        figure->PlayOnce("Taken", "Idle");
    }
}

bool LivingItem::LookOut() {
    constexpr engine::Vec2 LEAP{0, 0.9f};
    if (IsAlive()) {
        Toss(LEAP);
    }
    return IsAlive();
}

Shared::ItemGraphicData LivingItem::Figure() const {
    return IsAlive() ? Shared::ItemGraphicData{.skeleton = figure->Data(), .skinName = skin}
                     : Shared::ItemGraphicData{};
}

void LivingItem::SetSortingOrder(engine::SortingLayer layer) {
    ItemBase::SetSortingOrder(layer);
    if (IsAlive()) {
        figure->sortingLayer = layer;
    }
}

}  // namespace ClawMinigame
