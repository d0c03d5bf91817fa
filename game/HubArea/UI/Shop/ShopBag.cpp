/*
 * Shows bought things in a fixed set of places, with one extra graphic that does the flying.
 * AddItem reserves a place at once, but the item there appears only when the flight ends. Callers
 * have to wait for IsReady before they add another, since there is just one flying graphic and one
 * flight to track.
 */
#include "game/HubArea/UI/Shop/ShopBag.h"

namespace HubArea {

using engine::Ease;
using engine::Vec2;

void ShopBag::Init() {
    // The resting places are read before anything moves; all later animations return to them.
    for (const auto& item : items) {
        places.push_back(item->GetRect().AnchoredPosition());
    }
    Clear();
}

void ShopBag::Clear() {
    flight.Kill();
    flyingItem->Owner().SetActive(false);
    filled.clear();
    for (size_t i = 0; i < items.size(); ++i) {
        items[i]->GetRect().KillTweens();
        items[i]->GetRect().SetAnchoredPosition(places[i]);
        items[i]->Owner().SetActive(false);
    }
}

void ShopBag::AddItem(const Shared::ItemGraphicData& picture) {
    constexpr Vec2 START{-15, 75};
    constexpr Vec2 INSIDE{0, -130};  // where the bag hides a thing
    constexpr float GROWTH_TIME = 0.15f;
    constexpr float FLIGHT_TIME = 0.35f;
    constexpr float DROP_TIME = 0.3f;
    // Places fill from the back: with five of them, the first thing goes to 4 and the third to 2.
    // When all are full, this value is replaced below by the place of the oldest.
    size_t place = items.size() - filled.size() - 1;
    if (filled.size() == items.size()) {  // the oldest makes room
        place = filled.front();
        filled.pop_front();
        items[place]->GetRect().TweenAnchored(INSIDE, DROP_TIME).SetEase(Ease::InBack);
    }
    filled.push_back(place);

    engine::RectTransform& flying = flyingItem->GetRect();
    flyingItem->Owner().SetActive(true);
    flyingItem->SetGraphic(picture);
    flying.SetAnchoredPosition(START);
    flying.SetScale(0);
    flying.TweenScale(1, GROWTH_TIME);
    flight = flying.TweenAnchored(places[place], FLIGHT_TIME).SetEase(Ease::InQuad);
    flight.OnComplete(this, [this, place] {
        flyingItem->Owner().SetActive(false);
        // The old thing may still be tweening, so it is stopped before the place shows the new one
        // at rest.
        items[place]->GetRect().KillTweens();
        items[place]->GetRect().SetAnchoredPosition(places[place]);
        items[place]->Owner().SetActive(true);
        items[place]->SetGraphic(flyingItem->Data());
    });
}

void ShopBag::CallAttention() {
    constexpr float HEIGHT = 90;
    constexpr float TIME = 0.16f;
    constexpr int THRICE = 6;
    constexpr int VERTICAL = 1;
    for (const size_t place : filled) {
        engine::RectTransform& item = items[place]->GetRect();
        // During a flight nobody hops, as the newest place isn't showing its thing yet. An item
        // already moving is left alone, or its hops would pile up.
        if (IsReady() && !item.IsTweening()) {
            item.TweenAnchored(VERTICAL, places[place].y + HEIGHT, TIME)
                .SetEase(Ease::OutQuad)
                .SetLoops(THRICE, engine::Loop::Yoyo);
        }
    }
}

void ShopBag::UpdateManually() {
    for (const auto& each : sparkles) {
        each->UpdateManual();
    }
}

}  // namespace HubArea
