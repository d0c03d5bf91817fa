/*
 * Decides at the start of a drag whether it pulls off a cloth or scrolls the shelf.
 */
#include "game/DressUp/Interface/ClothesShelf.h"

namespace DressUp {

void ClothesShelf::OnBeginDrag(engine::PointerEvent& event) {
    const engine::Vec2 way = glm::abs(event.position - event.pressPosition);
    auto* button = event.pressHit.object ? event.pressHit.object->GetInParents<ClothButton>() : nullptr;
    // Moving 30 across and 12 up takes the cloth; equal distances scroll.
    if (way.x > way.y && button && button->CanBePutOn() && !heldCloth->IsHeld()) {
        heldCloth->Take(button->SharedCloth(), event);
        ClothTaken.Raise(*button);
    } else {
        ScrollView::OnBeginDrag(event);
    }
}

}  // namespace DressUp
