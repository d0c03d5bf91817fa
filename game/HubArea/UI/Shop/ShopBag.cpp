#include "game/HubArea/UI/Shop/ShopBag.h"

namespace HubArea {

using engine::Ease;

void ShopBag::Init() {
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
    constexpr engine::Vec2 START{-30, 420};
    constexpr float GROWING_TIME = 0.15f;
    constexpr float FLYING_TIME = 0.35f;
    constexpr float DROP_TIME = 0.3f;
    constexpr float DROP_TO = -130;
    constexpr int VERTICAL = 1;
    size_t place = items.size() - filled.size() - 1;
    if (filled.size() == items.size()) {  // the oldest makes room
        place = filled.front();
        filled.pop_front();
        items[place]->GetRect().TweenAnchored(VERTICAL, DROP_TO, DROP_TIME).SetEase(Ease::InBack);
    }
    filled.push_back(place);

    engine::RectTransform& flying = flyingItem->GetRect();
    flyingItem->SetGraphic(picture);
    flying.KillTweens();
    flying.SetAnchoredPosition(START);
    flying.SetScale(0);
    flyingItem->Owner().SetActive(true);
    flying.TweenScale(1, GROWING_TIME);
    flight = flying.TweenAnchored(places[place], FLYING_TIME).SetEase(Ease::InQuad);
    flight.OnComplete(this, [this, place, picture] {
        flyingItem->Owner().SetActive(false);
        items[place]->GetRect().KillTweens();
        items[place]->GetRect().SetAnchoredPosition(places[place]);
        items[place]->SetGraphic(picture);
        items[place]->Owner().SetActive(true);
        Swallow();
    });
}

void ShopBag::Swallow() {
    const auto scale = [this](float width, float height, float time) {
        return bag->TweenScale({width, height, 1}, time).SetEase(Ease::OutQuad);
    };
    bag->KillTweens();
    engine::TweenSequence::Make(&*bag)
        .Append(scale(1.18f, 0.86f, 0.1f))
        .Append(scale(1, 1, 0.25f))
        .AppendDelay(0.2f)
        .AppendCall(this, [this] { hiccup->Play(); })
        .Append(scale(0.92f, 1.14f, 0.08f))
        .Append(scale(1, 1, 0.2f).SetEase(Ease::OutBack));
}

void ShopBag::CallAttention() {
    constexpr float HEIGHT = 90;
    constexpr float TIME = 0.16f;
    constexpr int THRICE = 6;
    constexpr int VERTICAL = 1;
    for (const size_t place : filled) {
        engine::RectTransform& item = items[place]->GetRect();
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
