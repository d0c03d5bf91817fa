#include "game/HubArea/UI/Inventory/Hoard.h"

#include "game/Sound/Sounds.h"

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
        rect->TweenAnchored(place, TIME)
            .SetDelay(DELAY + PAUSE * static_cast<float>(number++))
            .SetEase(Ease::OutBounce);
    }
}

void Hoard::OnPointerDown(engine::PointerEvent&) {
    constexpr float PAUSE = 0.02f;
    constexpr float TIME = 0.2f;
    constexpr float HOP = 60;
    constexpr float HIGHER = 9;  // the upper ones
    Sound::PlaySound(touchSound, soundsPack);
    float height = 0;
    for (const auto& [rect, place] : pieces) {
        if (!rect->IsTweening()) {
            rect->TweenAnchored(place + engine::Vec2(0, HOP + HIGHER * height), TIME)
                .SetDelay(PAUSE * height)
                .SetEase(Ease::OutQuad)
                .SetLoops(2, engine::Loop::Yoyo);
        }
        ++height;
    }
}

}  // namespace HubArea
