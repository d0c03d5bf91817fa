/*
 * Lets a heap of pieces drop into the places they were laid out in. OnCreated records those
 * places, and Show lifts each piece above its own and lets it fall back.
 */
#include "game/HubArea/UI/Inventory/Hoard.h"

namespace HubArea {

using engine::Ease;

void Hoard::OnCreated() {
    for (const auto& child : Owner().Children()) {
        auto* image = child->Get<engine::Image>();
        image->sprite = sprite;
        pieces.push_back({image->GetRect(), image->GetRect().AnchoredPosition()});
    }
}

void Hoard::Show(int amount) {
    constexpr float DELAY = 0.35f;
    constexpr float PAUSE = 0.045f;
    constexpr float TIME = 0.45f;
    constexpr engine::Vec2 ABOVE{0, 420};
    int number = 0;
    for (const auto& [rect, place] : pieces) {
        rect->KillTweens();
        rect->Owner().SetActive(number < amount);
        rect->SetAnchoredPosition(place + ABOVE);
        // The piece with index 3 starts after 0.35 + 3 * 0.045 = 0.485 seconds.
        rect->TweenAnchored(place, TIME)
            .SetDelay(DELAY + PAUSE * static_cast<float>(number++))
            .SetEase(Ease::OutBounce);
    }
}

}  // namespace HubArea
