/*
 * Swaps the item's still picture for an animated figure, once at most, and from then on lets
 * taking, tossing and sorting act on that figure too.
 */
#include "game/ClawMinigame/Items/LivingItem.h"

namespace ClawMinigame {

void LivingItem::ComeToLife(const std::string& skin) {
    if (IsAlive()) {
        return;
    }
    figure = figurePrefab->Copy<engine::SkeletonRenderer>(&Owner());
    // SetSortingOrder reaches the figure only once it exists, so the layer set earlier has to be
    // carried over here.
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

void LivingItem::SetSortingOrder(engine::SortingLayer layer) {
    ItemBase::SetSortingOrder(layer);
    if (IsAlive()) {
        figure->sortingLayer = layer;
    }
}

}  // namespace ClawMinigame
