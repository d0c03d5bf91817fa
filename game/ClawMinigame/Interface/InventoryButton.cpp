#include "game/ClawMinigame/Interface/InventoryButton.h"

#include "game/Sound/Sounds.h"

namespace ClawMinigame {

using engine::Ease;

namespace {

/// In its place, and from this size to its own.
engine::Tween Settle(engine::RectTransform& rect, engine::Vec3 place, float size, float time) {
    rect.KillTweens();
    rect.SetLocalPosition(place);
    rect.SetScale(size);
    rect.Owner().SetActive(true);
    return rect.TweenScale(1, time).SetEase(Ease::OutBack);
}

}  // namespace

void InventoryButton::OnCreated() {
    BaseUIButton::OnCreated();
    home = GetRect().AnchoredPosition().y;
    face->Play("Rests", true);
    for (const auto& each : itemSlots) {
        targetSlotPositions.push_back(each->GetRect().LocalPosition());
    }
}

void InventoryButton::Await() {
    face->Play("Waits", true);
}

void InventoryButton::UpdateItemSlotsDisplay(const std::vector<Shared::ItemGraphicData>& prizes) {
    struct Content {
        Shared::ItemGraphicData graphic;
        bool isNew = false;
    };
    std::vector<Content> contents;
    for (const Shared::ItemGraphicData& each : prizes) {
        contents.push_back({each, true});
    }
    for (const auto& each : itemSlots) {
        if (each->Owner().IsSwitchedOn()) {
            contents.push_back({each->Data()});
        }
    }
    std::ranges::stable_partition(
        contents, [](const Content& each) { return each.graphic.skeleton != nullptr; });  // a capsule
    for (size_t i = 0; i < std::min(contents.size(), itemSlots.size()); ++i) {
        itemSlots[i]->SetGraphic(contents[i].graphic);
        contents[i].isNew ? DropIn(i) : MakeRoom(i);
    }
    Swallow();
}

void InventoryButton::DropIn(size_t slot) {
    constexpr float TIME = 0.3f;
    constexpr float DELAY_BETWEEN = 0.05f;
    engine::RectTransform& rect = itemSlots[slot]->GetRect();
    Settle(rect, targetSlotPositions[slot], ARRIVING_SIZE / rect.Size().y, TIME)
        .SetDelay(DELAY_BETWEEN * static_cast<float>(slot));
}

void InventoryButton::MakeRoom(size_t slot) {
    constexpr float TIME = 0.45f;
    constexpr float SQUEEZED = 0.75f;
    Settle(itemSlots[slot]->GetRect(), targetSlotPositions[slot], SQUEEZED, TIME);
}

void InventoryButton::Swallow() {
    constexpr float HOP_DELAY = 0.1f;
    constexpr float HOP_TIME = 0.18f;
    constexpr float HOP_HEIGHT = 60;
    constexpr float UNTIL_BURP = 0.8f;
    splash->Play();
    face->PlayAnew("Swallows", "Rests");
    hop.Complete();
    hop = engine::Tween::Value(&GetRect(), home, home + HOP_HEIGHT, HOP_TIME,
                               {this, [this](float height) { GetRect().SetAnchoredY(height); }})
              .SetDelay(HOP_DELAY)
              .SetEase(Ease::OutQuad)
              .SetLoops(2, engine::Loop::Yoyo);
    burp.Kill();
    burp = engine::Tween::Call(this, UNTIL_BURP,
                               [this] { Sound::PlaySound(Sound::CharacterSounds::Burp, soundsPack); });
}

void InventoryButton::ToggleNotificationIcon(bool isOn) {
    constexpr float TIME = 0.45f;
    engine::Object& icon = notificationIcon->Owner();
    if (icon.IsSwitchedOn() == isOn) {
        return;
    }
    notificationIcon->KillTweens();
    notificationIcon->SetScale(isOn ? 0 : 1);
    icon.SetActive(true);
    if (isOn) {
        notificationIcon->TweenScale(1, TIME).SetEase(Ease::OutBack);
    } else {
        notificationIcon->TweenScale(0, TIME / 2).SetEase(Ease::InBack).OnComplete(this, [&icon] {
            icon.SetActive(false);
        });
    }
}

}  // namespace ClawMinigame
